import type { BankQuestion } from '../kit.ts';

/**
 * Letters count through answers from A and run on across parts, so in 5343 the repeated oui and
 * non are separate choices: AC is yes twice, since 700 kg is under 750 for the licence and over
 * 500 for the trailer's own certificate. In 5344, 2,200 + 1,500 = 3,700 kg, between 3,500 and
 * 4,250, which calls for B96 (B); changing either weight can move the answer. In 5339 a course
 * adds at most 4, so 5 points become 9, below the ceiling of 12. In 5337 the car's age of 7
 * matters, because inspections start before a car turns 4.
 */
export const questions: BankQuestion[] = [
  {
    id: 5331,
    theme: 'Divers',
    text: 'La gendarmerie me contrôle en France. Pour prouver que j’ai le permis, je peux montrer\u00a0:',
    answers: [
      'mon permis original',
      'une photo de mon permis',
      'mon permis dans l’application officielle de l’État',
      'une photocopie de mon permis',
    ],
    right: 'AC',
    why: [
      'La version numérique de l’application officielle France Identité peut être vérifiée sur place\u00a0: en France, elle vaut l’original.',
      'Une photo ou une photocopie, facile à modifier, ne prouve rien.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      speed: 0,
      vehicles: [{ kind: 'police', lane: 'shoulder', at: 18, beacon: true }],
      people: [{ kind: 'police', signal: 'stop-all', where: 'crossing', at: 9 }],
    },
  },
  {
    id: 5332,
    theme: 'Divers',
    text: 'Ma voiture, immatriculée en France, est assurée.',
    parts: [
      'Je dois coller une vignette d’assurance verte sur le pare-brise\u00a0:',
      'Les forces de l’ordre vérifient mon assurance\u00a0:',
    ],
    answers: [
      'oui',
      'non',
      'dans un fichier, à partir de la plaque',
      'sur ma carte verte en papier',
    ],
    right: 'BC',
    why: [
      'Depuis avril 2024, la vignette verte a disparu\u00a0: ton assureur inscrit ta voiture dans le fichier des véhicules assurés, que les forces de l’ordre consultent.',
    ],
    picture: { view: 'cabin', seen: 'front', driver: 'calm' },
  },
  {
    id: 5333,
    theme: 'Divers',
    text: 'J’assure ma voiture avec la formule minimale obligatoire, «\u00a0au tiers\u00a0». Si je provoque un accident, cette assurance paie\u00a0:',
    answers: [
      'les réparations de ma voiture',
      'mes propres blessures',
      'les réparations de l’autre voiture',
      'les blessures de mes passagers',
    ],
    right: 'CD',
    why: [
      'L’assurance obligatoire protège les victimes\u00a0: elle couvre les dommages que tu causes aux autres, passagers compris.',
      'Ta voiture et tes blessures ne sont couvertes que par des garanties en plus.',
    ],
    picture: { view: 'road', place: 'city', things: [{ kind: 'crash', at: 14 }] },
  },
  {
    id: 5334,
    theme: 'Divers',
    text: 'J’ai acheté ma voiture neuve.',
    parts: [
      'Je la présente au premier contrôle technique\u00a0:',
      'Ensuite, je la présente\u00a0:',
    ],
    answers: [
      'avant ses 2\u00a0ans',
      'avant ses 4\u00a0ans',
      'tous les 2\u00a0ans',
      'tous les 4\u00a0ans',
    ],
    right: 'BC',
    why: [
      'Une voiture s’use avec l’âge\u00a0: le premier contrôle a lieu dans les six mois qui précèdent ses 4\u00a0ans, puis tous les 2\u00a0ans.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'inspection' },
  },
  {
    id: 5335,
    theme: 'Divers',
    text: 'Le contrôle technique révèle une défaillance critique des freins. Je peux encore rouler avec cette voiture\u00a0:',
    answers: ['le jour même seulement', 'pendant une semaine', 'pendant deux mois'],
    right: 'A',
    why: [
      'Une défaillance critique est un danger immédiat\u00a0: tu peux rouler jusqu’à minuit, le temps de rejoindre un garage, puis la voiture doit être réparée avant de repartir.',
      'Les deux mois sont le délai pour passer la contre-visite.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'garage', colour: 'grey' },
  },
  {
    id: 5336,
    theme: 'Divers',
    text: 'Je viens de déménager.',
    parts: [
      'Je fais changer l’adresse de mon certificat d’immatriculation\u00a0:',
      'Mon permis de conduire\u00a0:',
    ],
    answers: ['dans le mois', 'dans l’année', 'doit être refait', 'reste valable'],
    right: 'AD',
    why: [
      'Les avis de contravention partent à l’adresse du certificat d’immatriculation\u00a0: tu as un mois pour la mettre à jour, en ligne.',
      'Ton permis ne porte pas ton adresse, il n’y a donc rien à changer.',
    ],
    picture: { view: 'thing', thing: 'boot', load: ['loose-boxes'] },
  },
  {
    id: 5337,
    theme: 'Divers',
    text: 'Je vends ma voiture, qui a 7\u00a0ans, à un particulier. Je lui remets\u00a0:',
    answers: [
      'le certificat d’immatriculation barré et signé',
      'mon contrat d’assurance',
      'un contrôle technique de moins de 6\u00a0mois',
      'mon permis de conduire',
    ],
    right: 'AC',
    why: [
      'L’acheteur doit savoir dans quel état est la voiture et pouvoir la mettre à son nom\u00a0: il lui faut le certificat barré et signé, et un contrôle technique récent.',
      'L’assurance, elle, est à ton nom\u00a0: chacun a la sienne.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', colour: 'blue' },
  },
  {
    id: 5338,
    theme: 'Divers',
    text: 'Laquelle de ces infractions me retire le plus de points\u202f?',
    answers: [
      'tenir mon téléphone en conduisant',
      'ne pas laisser passer un piéton engagé',
      'franchir une ligne continue',
    ],
    right: 'B',
    why: [
      'Un piéton n’a aucune protection\u00a0: ne pas lui céder le passage coûte 6\u00a0points, contre 3 pour le téléphone ou la ligne continue.',
    ],
    picture: {
      view: 'thing',
      thing: 'pictos',
      pictos: [
        { picto: 'phone', text: 'Téléphone' },
        { picto: 'walking', text: 'Piéton' },
        { picto: 'car', text: 'Ligne continue' },
      ],
    },
  },
  {
    id: 5339,
    theme: 'Divers',
    text: 'Mon permis a plus de trois ans et il me reste 5\u00a0points sur 12. Je choisis de suivre un stage de sensibilisation.',
    parts: [
      'Il me rend au maximum\u00a0:',
      'Je pourrai en suivre un autre pour récupérer des points\u00a0:',
    ],
    answers: ['4\u00a0points', '7\u00a0points', 'dans un mois', 'dans un an'],
    right: 'AD',
    why: [
      'Ce stage de deux jours t’aide à changer tes habitudes\u00a0: il rend jusqu’à 4\u00a0points, une seule fois par an.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'points', value: '5 / 12' },
  },
  {
    id: 5340,
    theme: 'Divers',
    text: 'Je suis en période probatoire et une infraction vient de me coûter 3\u00a0points. Je reçois cette lettre recommandée. Je dois\u00a0:',
    answers: [
      'suivre un stage dans les 4\u00a0mois',
      'rendre mon permis sous 10\u00a0jours',
      'repasser l’épreuve du code',
    ],
    right: 'A',
    why: [
      'Une infraction grave quand on débute mérite qu’on en reparle\u00a0: à partir de 3\u00a0points perdus d’un coup en période probatoire, le stage est obligatoire dans les 4\u00a0mois.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'letter', title: 'Lettre 48N' },
  },
  {
    id: 5341,
    theme: 'Divers',
    text: 'Mon permis n’a plus un seul point. La lettre qui me l’annonce vient d’arriver\u00a0:',
    answers: [
      'je dois rendre mon permis',
      'je peux conduire jusqu’à la fin du mois',
      'je peux suivre un stage pour le garder',
      'je devrai attendre au moins 6\u00a0mois pour en obtenir un autre',
    ],
    right: 'AD',
    why: [
      'Sans points, ton permis n’est plus valable dès que tu reçois la lettre\u00a0: tu le rends sous dix jours et tu attends au moins six mois avant d’en obtenir un nouveau.',
      'C’est avant d’en arriver là qu’un stage peut t’aider.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'points', value: '0 / 12' },
  },
  {
    id: 5342,
    theme: 'Divers',
    text: 'Je viens de réussir l’épreuve pratique du permis B. En attendant mon permis, ce certificat provisoire me permet de conduire en France pendant\u00a0:',
    answers: ['2\u00a0mois', '4\u00a0mois', '12\u00a0mois'],
    right: 'B',
    why: [
      'Le certificat d’examen remplace ton permis pendant 4\u00a0mois, le temps de le fabriquer\u00a0: demande-le en ligne sans attendre, et garde une pièce d’identité avec toi.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      title: 'Certificat d’examen',
      lines: ['Permis B', 'Résultat\u00a0: favorable'],
    },
  },
  {
    id: 5343,
    theme: 'Divers',
    text: 'J’ai le permis B. Ma remorque a un PTAC de 700\u202fkg, et ma voiture est prévue pour la tirer.',
    parts: [
      'Mon permis suffit\u00a0:',
      'La remorque a son propre certificat d’immatriculation\u00a0:',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AC',
    why: [
      'Le permis B suffit toujours jusqu’à 750\u202fkg de PTAC.',
      'Au-delà de 500\u202fkg, une remorque est assez lourde pour être suivie comme un véhicule\u00a0: elle a son certificat et sa propre plaque.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', shows: ['trailer'] },
  },
  {
    id: 5344,
    theme: 'Divers',
    text: 'Ma voiture a un PTAC de 2\u202f200\u202fkg et cette caravane un PTAC de 1\u202f500\u202fkg. Pour les conduire ensemble, il me faut\u00a0:',
    answers: ['le permis B seul', 'le permis B et la formation B96', 'le permis C'],
    right: 'B',
    why: [
      'Un ensemble lourd freine et tourne autrement\u00a0: ici, les deux PTAC font 3\u202f700\u202fkg. Entre 3\u202f500 et 4\u202f250\u202fkg, il te faut la formation B96, en plus du permis B.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', shows: ['caravan'] },
  },
  {
    id: 5345,
    theme: 'Divers',
    text: 'Je pars plusieurs mois à l’étranger et ma voiture reste garée dans la rue. Je dois garder une assurance\u00a0:',
    answers: ['oui', 'non'],
    right: 'A',
    why: [
      'Même à l’arrêt, une voiture peut causer des dégâts, par exemple si elle prend feu ou si son frein lâche\u00a0: garée dans la rue, elle doit rester assurée.',
    ],
    picture: {
      view: 'road',
      from: 'outside',
      place: 'city',
      vehicles: [{ kind: 'small-car', lane: 'kerb', at: 9, colour: 'red' }],
    },
  },
];
