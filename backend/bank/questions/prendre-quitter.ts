/*
 * Lists thirteen questions about settling in, driving off, parking and getting out, written as
 * plain literals with no helper around them. The import is type-only, so the array has no runtime
 * dependency, and the annotation is what checks the shape of each entry. An entry joins a
 * situation told in the first person, a drawing that shows it, the possible answers, the right
 * letters and an explanation addressed to the learner. Entries stop there, with no marks on the
 * drawing and no legal reference, which means BankQuestion has to keep those fields optional. The
 * theme is spelled out in each entry, so renaming it means changing them all.
 */
import type { BankQuestion } from '../kit.ts';

/**
 * Letters in right count through answers from A, so reordering answers means rewriting right.
 * Where parts is present, the first two answers belong to the first part and the last two to the
 * second: 5359 takes BC, reverse gear and wheels towards the kerb, because its drawing shows a
 * downhill street with a kerb. The explanations depend on such details too: 5358 pairs speed 0
 * with rpm 0.8 to show an engine running at a standstill, and 5363 starts in D so that moving to P
 * is still to be done. Escaped non-breaking spaces keep a colon or a unit beside its word.
 */
export const questions: BankQuestion[] = [
  {
    id: 5351,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je viens de me garer et je veux descendre. Je peux ouvrir ma portière maintenant\u00a0:',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Un cycliste arrive dans ton rétroviseur\u00a0: une portière ouverte devant lui peut le tuer. Attends qu’il soit passé, puis vérifie encore.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      speed: 0,
      leftMirror: { vehicle: 'bicycle', at: 'close' },
    },
  },
  {
    id: 5352,
    theme: 'Prendre/quitter le véhicule',
    text: 'Assis au volant, j’ouvre ma portière avec la main droite. Ce geste\u00a0:',
    answers: [
      'm’aide à voir un cycliste qui arrive',
      'prévient les autres usagers',
      'remplace le coup d’œil au rétroviseur',
      'me laisse sortir plus vite',
    ],
    right: 'A',
    why: [
      'Avec la main la plus éloignée de la portière, ton corps pivote et ton regard part vers l’arrière\u00a0: tu vois arriver les cyclistes. Regarde quand même d’abord dans le rétroviseur.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', shows: ['door-open'] },
  },
  {
    id: 5353,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je règle la distance de mon siège. Quand j’enfonce complètement la pédale d’embrayage, ma jambe doit être\u00a0:',
    answers: ['tendue', 'légèrement pliée', 'pliée à angle droit'],
    right: 'B',
    why: [
      'Une jambe un peu pliée appuie à fond sans que tu glisses sur le siège, et protège mieux ton genou en cas de choc.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'pedals' },
  },
  {
    id: 5354,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je règle mon appuie-tête. Son bord supérieur arrive\u00a0:',
    answers: [
      'à la hauteur de ma nuque',
      'à la hauteur de mes oreilles',
      'à la hauteur du haut de mon crâne',
    ],
    right: 'C',
    why: [
      'Lors d’un choc par l’arrière, ta tête part vers l’arrière\u00a0: un appuie-tête aussi haut que ton crâne, et proche de lui, la retient et protège ta nuque.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'headrest' },
  },
  {
    id: 5355,
    theme: 'Prendre/quitter le véhicule',
    text: 'Mon frère, plus grand que moi, a conduit ma voiture hier.',
    parts: [
      'Avant de partir, je règle d’abord\u00a0:',
      'Dans le rétroviseur intérieur, je dois voir\u00a0:',
    ],
    answers: [
      'mon siège',
      'mes rétroviseurs',
      'toute la lunette arrière',
      'mes passagers à l’arrière',
    ],
    right: 'AC',
    why: [
      'Tes yeux changent de place avec le siège\u00a0: règle-le d’abord, puis les rétroviseurs.',
      'Le rétroviseur intérieur te montre la route derrière toi, donc toute la lunette arrière.',
    ],
    picture: { view: 'cabin', seat: 'too-far' },
  },
  {
    id: 5356,
    theme: 'Prendre/quitter le véhicule',
    text: 'J’attache ma ceinture. Pour bien me protéger, elle doit\u00a0:',
    answers: [
      'passer sous mon bras',
      'rester lâche sur le ventre',
      'passer au milieu de mon épaule',
      'être bien à plat, près du corps',
    ],
    right: 'CD',
    why: [
      'La ceinture doit retenir les os solides, l’épaule et le bassin\u00a0: lâche, vrillée ou sous le bras, elle peut te blesser aux côtes ou au ventre.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'belt-buckle' },
  },
  {
    id: 5357,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je suis garé le long du trottoir et je veux partir. Avant de quitter ma place\u00a0:',
    answers: [
      'je laisse passer la voiture qui arrive',
      'je sors dès que mon clignotant est mis',
      'je tourne la tête vers l’angle mort',
      'je mets mon clignotant à gauche',
    ],
    right: 'ACD',
    why: [
      'Quand tu quittes ta place, c’est à toi de céder le passage\u00a0: préviens avec le clignotant, regarde dans les rétroviseurs et dans l’angle mort, et attends que la voie soit libre.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      speed: 0,
      leftMirror: { vehicle: 'car', at: 'middle' },
      vehicles: [{ kind: 'van', lane: 'kerb', at: 9 }],
    },
  },
  {
    id: 5358,
    theme: 'Prendre/quitter le véhicule',
    text: 'Mon moteur tourne, je suis prêt à partir et ce voyant est toujours allumé. Je vérifie d’abord\u00a0:',
    answers: [
      'que le frein de stationnement est desserré',
      'que mes pneus sont assez gonflés',
      'que ma portière est fermée',
    ],
    right: 'A',
    why: [
      'Ce voyant rouge s’allume quand le frein de stationnement est serré\u00a0: rouler ainsi use et fait chauffer les freins.',
      'S’il reste allumé frein desserré, ne pars pas\u00a0: il peut signaler un problème de freinage.',
    ],
    picture: { view: 'dashboard', speed: 0, rpm: 0.8, telltales: ['handbrake'] },
  },
  {
    id: 5359,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je me gare ici, au bord du trottoir. Ma boîte de vitesses est manuelle.',
    parts: [
      'En plus du frein de stationnement, j’enclenche\u00a0:',
      'Je tourne les roues avant\u00a0:',
    ],
    answers: ['la première', 'la marche arrière', 'vers le trottoir', 'vers la chaussée'],
    right: 'BC',
    why: [
      'Si le frein lâche, ta voiture doit être retenue\u00a0: dans une descente, la marche arrière s’oppose à son élan et les roues viennent buter contre le trottoir.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', shows: ['downhill', 'kerb'] },
  },
  {
    id: 5360,
    theme: 'Prendre/quitter le véhicule',
    text: 'Ce matin, le givre couvre ma voiture. Avant de partir, je dégage\u00a0:',
    answers: [
      'tout le pare-brise',
      'seulement un carré devant mes yeux',
      'les vitres latérales et la lunette arrière',
      'les phares et les feux',
    ],
    right: 'ACD',
    why: [
      'Un piéton disparaît vite derrière un coin de givre\u00a0: toutes tes vitres et tous tes feux doivent être propres avant de partir.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'home', shows: ['frost'] },
  },
  {
    id: 5361,
    theme: 'Prendre/quitter le véhicule',
    text: 'Avant de monter, je fais le tour de ma voiture. Je peux ainsi repérer\u00a0:',
    answers: [
      'un niveau d’huile trop bas',
      'un pneu dégonflé',
      'une fuite sous le moteur',
      'un enfant qui joue derrière',
    ],
    right: 'BCD',
    why: [
      'Depuis ton siège, tu ne vois ni le sol ni ce qui est bas autour de toi\u00a0: un tour de quelques secondes suffit pour repérer un pneu à plat, une fuite ou un enfant.',
      'Le niveau d’huile, lui, se vérifie avec la jauge ou au tableau de bord.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'home', colour: 'green' },
  },
  {
    id: 5362,
    theme: 'Prendre/quitter le véhicule',
    text: 'Il fait 25\u202f°C. Je m’arrête cinq minutes à la boulangerie et mon bébé dort à l’arrière\u00a0:',
    answers: [
      'je le laisse avec une vitre entrouverte',
      'je l’emmène avec moi',
      'je me gare à l’ombre et je me dépêche',
    ],
    right: 'B',
    why: [
      'Dans une voiture fermée, la chaleur monte très vite, même à l’ombre et avec une vitre entrouverte\u00a0: un bébé peut en mourir. Emmène-le toujours avec toi.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['empty', 'baby-rear', 'empty'] },
  },
  {
    id: 5363,
    theme: 'Prendre/quitter le véhicule',
    text: 'Je quitte ma voiture à boîte automatique. Avant de couper le moteur\u00a0:',
    answers: [
      'je place le levier sur N',
      'je place le levier sur P',
      'je serre le frein de stationnement',
      'je laisse le levier sur D',
    ],
    right: 'BC',
    why: [
      'La position P bloque la boîte et le frein de stationnement bloque les roues\u00a0: avec les deux, ta voiture ne bouge pas.',
    ],
    picture: { view: 'dashboard', speed: 0, rpm: 0.8, gear: 'D' },
  },
];
