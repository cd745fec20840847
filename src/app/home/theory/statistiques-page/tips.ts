/** Read while the statistics are reset. */
export const tips = [
  'Entraînez-vous en conditions réelles grâce au mode Examen',
  'Renforcez vos acquis avec nos Séries thématiques',
  'Pensez à télécharger vos séries pour vous entraîner hors ligne',
  'Réservez vos leçons, de 7h à 23h, même le week-end',
  'Trouvez votre enseignant, changez-en quand vous voulez',
  'Constatez vos progrès depuis la page Statistiques',
  'Retrouvez votre score par thème à la fin de chaque série',
  'Terminer le mode “Mes erreurs” déclenche un lâcher de confettis\u00a0!',
  'Nos enseignants sont notés 4,8/5 en moyenne par la communauté',
  'Suivez votre avancement dans votre livret d’apprentissage',
  'Prêt∙e à passer le code ? Réservez votre examen en moins de 48h',
  'Notre équipe vous accompagne tout au long de votre formation',
  'Nos enseignants sont tous diplômés d’État',
];
