/** Read while the series begin anew. */
export const tips = [
  'Entraînez-vous en conditions d’examen avec les examens blancs.',
  'Un thème vous résiste\u00a0? Les séries thématiques sont là pour ça.',
  'Téléchargez vos séries pour vous entraîner même sans connexion.',
  'Réservez vos leçons de 7h à 23h, week-end compris.',
  'Choisissez votre enseignant, et changez-en quand vous le souhaitez.',
  'Suivez vos progrès sur la page des statistiques.',
  'À la fin de chaque série, découvrez votre score par thème.',
  'Corrigez toutes vos erreurs\u00a0: des confettis vous attendent au bout.',
  'Nos enseignants sont notés sur 5 par leurs élèves, et leur moyenne vous plaira.',
  'Retrouvez vos compétences acquises dans votre livret d’apprentissage.',
  'Réservez votre examen du code en moins de 48 heures.',
  'Notre équipe vous accompagne tout au long de votre formation.',
  'Tous nos enseignants sont diplômés d’État.',
];
