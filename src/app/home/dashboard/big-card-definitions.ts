/** `text` is markup, with "##name##" for a figure, "[e]" for a feminine and "[s]" for a plural ending. */
export interface BigCardContent {
  /**
   * Empty unless an entry passes one through `more`; here that is done by four of the `acccueil_`
   * cards.
   */
  title: string;
  /**
   * `replacePlaceholdersByContents` escapes the figures it inserts but not this text, so tags and
   * entities such as `&nbsp;` keep their meaning. A literal angle bracket has to be written as an
   * entity.
   */
  text: string;
  /**
   * The placeholder pass works on `text` alone, so a "##name##" or "[e]" written here would be
   * kept letter for letter.
   */
  sstext: string;
  /** The button's label; empty for a card without one. */
  cta: string;
  /** A route, a named link, or a word of `CardActions`; empty for a card that does nothing. */
  link: string;
}

/**
 * `more` is spread last, so its `title` or `sstext` replaces the empty string set above it. A card
 * that names neither a label nor a link gets empty strings, not `undefined`, which keeps every
 * field of `BigCardContent` a string.
 */
const card = (text: string, cta = '', link = '', more = {}): BigCardContent => ({
  title: '',
  sstext: '',
  text,
  cta,
  link,
  ...more,
});
/**
 * When `cta` and `link` are left out, the `undefined` passed on triggers the empty defaults of
 * `card`. That is how `card2_astuce2` comes to have neither a button nor a link.
 */
const tip = (text: string, cta?: string, link?: string) =>
  card(`<b>Astuce Quorna : </b>${text}`, cta, link);
/**
 * The links given here are names such as `blogInsExam`. `CardActions` has no case for them and
 * hands them on unchanged in an `open` action, so a misspelt name is not noticed there.
 */
const article = (text: string, link: string) => card(text, "Lire l'article", link);
/**
 * Both credit cards share this label and link; just their text tells an account that runs low from
 * an empty one.
 */
const credits = (text: string) => card(text, 'Créditer mon compte', 'achats');
/**
 * The sentence starts here and `text` finishes it, so a caller brings its own leading space or
 * comma: 12 hours with ", soit…" read "12h de conduite, soit…". The figure is the `nbHoursDone` of
 * the choice. The link must stay spelt like the case in `CardActions`, which adds the user's id to
 * the options.
 */
const hours = (text: string) =>
  card(
    `Tu as réalisé ##nbHoursDone##h de conduite${text}`,
    'Accéder à mon livret',
    'livret-apprentissage',
  );
/**
 * The invitation goes into `sstext` by way of `more`, the one use of that field in this table.
 * Since that field is not filled in, the student's name has to stand in `text`.
 */
const survey = (text: string, link: string) =>
  card(text, 'Répondre au questionnaire', link, {
    sstext: "N'hésite pas à nous faire part de ton expérience",
  });

/**
 * One object serves both `nodata_astuce` and `card2_astuce1`, so a change of wording reaches both.
 * Filling in a card copies the entry by spread and leaves this object as it is.
 */
const readTheCourse = tip(
  'Un entraînement complet passe par la lecture attentive de cours de code. Et ça tombe bien, on t’en propose 140&nbsp;!',
  'Accéder aux cours',
  'cours',
);

/**
 * No text in this group holds a "##name##", so these cards can be shown before there are any
 * figures about the student. The triple c in `acccueil_` belongs to the key: cards are looked up
 * by that exact string, so a respelling has to be made wherever the name is used. Links such as
 * `goToSerie1`, `freeSerie` and `modalRegister` are words that `CardActions` matches literally.
 */
const welcome = {
  acccueil_demarrez: card(
    'Démarre l’entraînement<br>C’est gratuit',
    'Lancer 1 série 🔥',
    'goToSerie1',
  ),
  acccueil_permis: card(
    'Comment passer le permis avec Quorna&nbsp;?',
    'Découvrir le concept ⭐️',
    'comment-ca-marche',
    { title: 'Passer le permis' },
  ),
  acccueil_conduite: card(
    'Démarre la conduite près de chez toi',
    'Réserver 1 leçon 🚗',
    'conduite',
    { title: 'Apprendre à conduire' },
  ),
  acccueil_offres: card(
    'Nous t’accompagnons tout au long de ta formation',
    'Découvrir nos offres 👀',
    'offres',
    { title: 'Nos offres' },
  ),
  acccueil_series: card(
    'Découvre nos 45 séries d’entraînement gratuites',
    'Créer mon compte gratuit 👉',
    'modalRegister',
    { title: 'S’inscrire' },
  ),
  acccueil_pretpermis: card('Prêt à passer le permis&nbsp;?', 'Découvrir nos offres 👀', 'offres'),
  nodata_welcome: card(
    'Bienvenue !<br>Nous allons t’accompagner tout au long de ta formation au permis. Impatient de démarrer ? Alors, en route&nbsp;!',
    "Démarrer l'entraînement",
    'freeSerie',
  ),
  nodata_astuce: readTheCourse,
  nodata_conduite: card(
    "Et pour la conduite ?<br>Nos enseignants sont disponibles près de chez toi 7j/7, de 7h à 23h pour s'adapter à ton emploi du temps.",
    'Prends les commandes',
    'conduite',
  ),
};

/**
 * A figure must be named exactly like a field of the choice, or `firstName`: an unknown name turns
 * into an empty string without an error. With `nbSeries` at 50 the first card reads "Tu as réalisé
 * 50 séries". Texts that print `nbSeries` or `nbDays` have a fixed plural, because "[s]" follows
 * just `nbSeriesThisWeek` or `nbPendingSeries`. The spec draws `card2_astuce2`, `card3_cheers11`
 * and `card4_infos2` as the highest variants and checks that they exist, so removing one of them
 * breaks it.
 */
const theory = {
  card1_special_50series: card(
    '<b>Félicitations !</b><br>Tu as réalisé ##nbSeries## séries au total depuis le début de ta formation 🎉',
    "Continuer l'entraînement",
    'continueSerie',
  ),
  card1_special_streakSeries: card(
    '<b>Bravo !</b><br>Tu aurais obtenu ton code à tes ##nbSeries## derniers entraînements 💪',
    "Continuer l'entraînement",
    'continueSerie',
  ),
  card1_special_streakLog: card(
    "Tu t'es entraîné ##nbDays## jours d'affilée !<br>Poursuis tes efforts, c'est en étant assidu que tu atteindras tes objectifs 💪",
    'Lancer une série',
    'continueSerie',
  ),
  card1_trainedThisWeek: card(
    'Tu as réalisé ##nbSeriesThisWeek## série[s] cette semaine, continue sur cette voie&nbsp;!',
    "Poursuivre l'entraînement",
    'continueSerie',
  ),
  card1_trainedThisMonth: card(
    'Tu as obtenu en moyenne ##averageScoreThisMonth## bonnes réponses sur 40 ce mois',
    'Battre mon score',
    'continueSerie',
  ),
  card1_notTrainedThisMonthWithPending: card(
    "Ravi de te revoir, ##firstName## !<br>Tu as ##nbPendingSeries## série[s] d'entraînement en cours.",
    "Reprendre l'entraînement",
    'callSerieById',
  ),
  card1_notTrainedThisMonthWithNoPending: card(
    "Ravi de te revoir, ##firstName## !<br>Prêt à reprendre l'entraînement&nbsp;?",
    'Lancer une série',
    'freeSerie',
  ),
  card2_astuce0: tip(
    'En examen blanc, tu as largement le temps de répondre. Concentre-toi sur les questions et oublie le chrono ❤️',
    'Réaliser un examen blanc',
    'startExamen',
  ),
  card2_astuce1: readTheCourse,
  card2_astuce2: tip(
    'Enregistre une alarme pour penser à réaliser quelques séries de code tous les jours ⏰',
  ),
  card3_cheers0: card('Kivo est une tortue, et il a eu son permis. Tu n’as plus aucune excuse 😉'),
  card3_cheers1: card('Une série de plus, c’est un bus raté de moins. Continue 💪'),
  card3_cheers2: card('Bientôt, c’est toi qui choisiras la musique dans la voiture 🎵'),
  card3_cheers3: card(
    'Ici, griller un stop ne coûte aucun point. Profites-en pour te tromper\u00a0!',
  ),
  card3_cheers4: card('Ton canapé croit en toi. Nous aussi. Allez, encore une série\u00a0?'),
  card3_cheers5: card(
    'Le code, c’est comme un rond-point\u00a0: on tourne un peu, puis on trouve la sortie.',
  ),
  card3_cheers6: card('Prêt[e] pour ton premier road trip\u00a0? Il commence par 40 questions 🚗'),
  card3_cheers7: card('Aujourd’hui, la priorité n’est pas à droite. Elle est à tes révisions 📚'),
  card3_cheers8: card(
    'Tes amis se disputent déjà la place de devant. Ne les fais pas trop attendre\u00a0!',
  ),
  card3_cheers9: card('Aucun radar ne mesure la vitesse de tes progrès. Tu peux accélérer 🚀'),
  card3_cheers10: card('Même les pilotes ont calé un jour. L’important, c’est de redémarrer.'),
  card3_cheers11: card('Motivé[e] comme tu l’es, tous les feux vont passer au vert 🚦'),
  card4_infos0: article(
    "Comment se déroule l'inscription à l'examen du code de la route ? On te dit tout dans notre tuto&nbsp;!",
    'blogInsExam',
  ),
  card4_infos1: article(
    "Inquiet à l'idée de passer le code ? On te partage nos 13 conseils pour réussir son code de la route du premier coup 💪",
    'blogConseilCode',
  ),
  card4_infos2: card(
    'Es-tu certain de parfaitement maîtriser les règles de vitesse en fonction de la météo&nbsp;?',
    'Lire notre fiche récapitulative',
    'blogVitesseMeteo',
  ),
};

/**
 * `##dateTime##`, `##enseignant##` and `##nbHeures##` need a lesson in the choice and are blank
 * without one; with one, its id is also added to the link. The two palier texts state 5h and 20h
 * outright, since the spec has them shown at 6 and 21 hours as well. In the link of `card3_info2`
 * the slash inside the theme is written `%2F`, so that the theme stays a single segment of the
 * route.
 */
const driving = {
  card1_nextlesson: card(
    'Ta prochaine leçon de ##nbHeures##h est prévue le ##dateTime## avec ##enseignant## ! ',
    'Voir le détail',
    'lecons',
  ),
  card1_nextexam: card(
    "Ton examen de la conduite est prévu le ##dateTime## et c'est ##enseignant## qui t'accompagne. On croise les doigts pour toi&nbsp;!",
    'Voir le détail',
    'lecons',
  ),
  card1_credits5: credits(
    'Pour éviter de tomber en panne en plein milieu de ta formation, n’oublie pas de renouveler les crédits de ton compte&nbsp;!',
  ),
  card1_credits0: credits(
    'Besoin de quelques heures supplémentaires pour parfaire ta conduite ? Pense à créditer ton compte&nbsp;!  🚗',
  ),
  card1_firstLesson: card(
    "En voiture, ##firstName## !<br>Réserve ta première heure de conduite, suis tes progrès jour après jour et fonce vers l'indépendance et la liberté&nbsp;!",
    'Je réserve ma leçon',
    'reserver-lecon',
  ),
  'card1_reserver-lecon': card(
    'Enlève le frein à main et réserve des heures de conduite pour progresser plus rapidement&nbsp;!',
    'Réserver une leçon',
    'reserver-lecon',
  ),
  card2_lessonPalier5: survey(
    'Bravo ##firstName##, tu as atteint le palier des 5h de conduite avec Quorna&nbsp;!',
    'exp5Typeform',
  ),
  card2_lessonPalier20: survey(
    'Félicitations ##firstName##, tu as atteint le palier des 20h de conduite à nos côtés&nbsp;!',
    'exp20Typeform',
  ),
  card2_livretApprentissage: card(
    "Une fois ta première leçon réalisée, tu pourras retrouver à tout moment tes progrès au sein de ton livret d'apprentissage",
    'Découvrir mon livret',
    'livret-apprentissage',
  ),
  card2_lessons1a9: hours(
    ' depuis le début de ta formation. Doucement mais sûrement, tu roules vers le succès. Garde le rythme&nbsp;!',
  ),
  card2_lessons12a20: hours(
    ", soit l'équivalent de plus d'une saison de Lupin sur les routes ! Promis, ici, il y aura un happy end 😇",
  ),
  card2_more20lessons: hours(
    " ! La lumière au bout du tunnel n'a jamais brillé aussi fort. Tu la sens, l'odeur de la liberté&nbsp;?",
  ),
  card3_info0: article(
    "Permis de conduire : ces fautes éliminatoires à avoir en tête pour préparer sereinement l'examen",
    'blogFautesPermis',
  ),
  card3_info1: article(
    "Stressé à l'idée de passer le permis ? On te partage nos 3 conseils essentiels pour réussir le jour J&nbsp;!",
    'blog3Conseils',
  ),
  card3_info2: card(
    "Connais-tu tous les éléments mécaniques de ton véhicule ? Si ce n'est pas le cas, pas de panique ! Tu peux toujours réviser nos cours 📚",
    'Lire les cours',
    'cours/mécanique%2Féquipement',
  ),
};

/**
 * Keys have to differ across the three groups: in a spread, a later entry replaces an earlier one
 * of the same name without a word from the compiler.
 */
export const bigCardsDefinitions = { ...welcome, ...theory, ...driving };

/**
 * Taken from the keys, so a new entry widens the type by itself, and a removed or renamed one
 * makes typed uses of the old name fail to compile.
 */
export type CardName = keyof typeof bigCardsDefinitions;
