/*
 * Supplies the lessons about the driver's own condition: observation, reaction and stopping
 * distance, alcohol, drugs, fatigue and screens. It is a constant array whose entries go from
 * explanation to a short memo that condenses the rule just taught. The figures in a chart, the
 * method in the text and the memo often express the same calculation, so changing one means
 * rechecking the other two. Only the stopping-distance lesson calls bars; the other pictures are
 * object literals whose view field goes with a different set of properties, such as driver and
 * time for a cabin or layout and vehicles for a top view.
 */
import { bars, type Lesson } from '../lesson.ts';

/**
 * The reaction bars are the tens digit times 3 (5 × 3 = 15, 13 × 3 = 39) and the stopping bars are
 * the tens squared (9 × 9 = 81, 13 × 13 = 169). They are mental estimates, not the measured 28, 57
 * and 129 m quoted beside them, so don't swap one set for the other. The screen lesson's 14 m is
 * 50 / 3.6 = 13.9, a closer rounding than the 15 above. The memo's two hours per drink follows
 * from 0.20 to 0.25 g/l gained against 0.10 to 0.15 lost per hour: 0.25 / 0.125 = 2. The medicine
 * picture's level 2 is the orange triangle in its list.
 */
export const lessons: Lesson[] = [
  {
    id: 501,
    subtheme: 'Voir et réagir',
    name: 'Bien observer',
    paragraphs: [
      {
        title: 'Regarder loin',
        text: `Presque tout ce qui te sert à conduire passe par tes yeux. Regarde *loin devant* et garde le regard mobile : trottoirs, panneaux, rétroviseurs. Cherche les *indices* : des feux stop deux voitures plus loin, des feux blancs de recul, le clignotant d’une voiture garée.
        Plus tu vas vite, plus ton champ de vision se rétrécit. Et si ton permis mentionne des lunettes ou des lentilles, tu les portes à chaque trajet.`,
      },
      {
        title: 'Les angles morts',
        picture: {
          view: 'top',
          layout: 'one-way',
          blindSpots: true,
          vehicles: [
            { us: true, from: 'west', along: 60, lane: 1 },
            { kind: 'motorcycle', from: 'west', along: 50, lane: 2 },
          ],
        },
        text: `De chaque côté de ta voiture, une zone échappe aux rétroviseurs : une moto y tient en entier. Avant de déboîter ou de tourner, *tourne la tête* un court instant du côté où tu vas.`,
      },
    ],
    memo: 'rétroviseurs, angle mort, clignotant, et seulement après le volant.',
  },
  {
    id: 502,
    subtheme: 'Voir et réagir',
    name: 'La distance d’arrêt',
    paragraphs: [
      {
        title: 'Le temps de réaction',
        picture: bars('Parcouru avant de freiner', 'm', {
          '50 km/h': 15,
          '90 km/h': 27,
          '130 km/h': 39,
        }),
        text: `Entre le danger et ton pied sur le frein, il se passe environ *une seconde*. La fatigue, l’alcool et le téléphone l’allongent.
        Pour estimer le chemin parcouru, multiplie le chiffre des dizaines par *3* : à 50 km/h, près de 15 m.`,
      },
      {
        title: 'Le freinage',
        text: `La distance de freinage dépend de ta vitesse, de la route et de tes pneus :
        - deux fois plus vite, elle est *quatre fois* plus longue ;
        - sur sol mouillé, elle est environ *deux fois* plus longue.`,
      },
      {
        title: 'Réaction + freinage = arrêt',
        picture: bars('Pour s’arrêter sur sol sec, de tête', 'm', {
          '50 km/h': 25,
          '90 km/h': 81,
          '130 km/h': 169,
        }),
        text: `Pour un ordre de grandeur sur sol sec, multiplie le chiffre des dizaines *par lui-même* : à 50 km/h, 5 × 5 donne environ 25 m. Sous la pluie, ajoute la moitié.
        Ce calcul de tête compte large à grande vitesse. Les mesures donnent environ 28 m à 50 km/h, 57 m à 80 et 129 m à 130.`,
      },
    ],
    memo: 'les dizaines fois 3 pour réagir, fois elles-mêmes pour t’arrêter.',
  },
  {
    id: 503,
    subtheme: 'L’alcool (et les autres produits)',
    name: 'L’alcool',
    paragraphs: [
      {
        title: 'Un verre en vaut un autre',
        picture: {
          view: 'thing',
          thing: 'drinks',
          items: ['beer', 'wine', 'spirits'],
          text: '10 g d’alcool par verre',
        },
        text: `Au café, un demi, un verre de vin ou un whisky contiennent autant d’alcool. Chacun ajoute *0,20 à 0,25 g* par litre de sang.
        Dès le premier, tu réagis plus tard et tu juges mal les distances, tout en te sentant plus sûr de toi.`,
      },
      {
        title: 'Les taux et les sanctions',
        text: `Il est interdit de conduire à partir de :
        - *0,2 g/l* en permis probatoire et en apprentissage, donc zéro verre ;
        - *0,5 g/l* ensuite.
        Dans l’air expiré, ces taux valent 0,10 et 0,25 mg/l. Les atteindre coûte 135 € et *6 points*. À partir de *0,8 g/l*, ou si tu refuses le contrôle, c’est un délit : jusqu’à 3 ans de prison et 9 000 € d’amende.`,
      },
      {
        title: 'Seul le temps l’élimine',
        text: `Ton taux est au plus haut une demi-heure après un verre bu à jeun, une heure après pendant un repas. Il baisse ensuite de *0,10 à 0,15 g/l par heure* : ni café ni douche n’y changent rien.
        Décidez avant la soirée qui ne boira pas, ou dors sur place. L’éthylotest n’est plus obligatoire à bord, mais il reste utile.`,
      },
    ],
    memo: 'un verre, c’est environ deux heures à attendre.',
  },
  {
    id: 504,
    subtheme: 'L’alcool (et les autres produits)',
    name: 'Drogues et médicaments',
    paragraphs: [
      {
        title: 'Aucune dose tolérée',
        text: `Conduire après avoir pris du cannabis ou une autre drogue est un délit, même si tu ne sens plus rien. Un test de salive le détecte. Tu risques :
        - 3 ans de prison, 9 000 € et *6 points* ;
        - avec de l’alcool en plus : 5 ans, 15 000 € et *9 points*.
        Le protoxyde d’azote, ou « gaz hilarant », fait lui aussi perdre tout contrôle.`,
      },
      {
        title: 'Le triangle sur la boîte',
        picture: { view: 'thing', thing: 'medicine', level: 2 },
        text: `Certains médicaments endorment ou troublent la vue. La couleur du triangle te prévient :
        - niveau 1, jaune : sois prudent et lis la notice ;
        - niveau 2, orange : ne conduis pas sans l’*avis d’un professionnel de santé*, comme un médecin ou un pharmacien ;
        - niveau 3, rouge : *ne conduis pas*.`,
      },
    ],
    memo: 'jaune, je lis ; orange, je demande ; rouge, je laisse le volant.',
  },
  {
    id: 505,
    subtheme: 'Rester attentif',
    name: 'La fatigue',
    paragraphs: [
      {
        title: 'Les signes qui ne trompent pas',
        picture: { view: 'cabin', driver: 'yawning', time: 'night' },
        text: `Tu bâilles, tes paupières sont lourdes, ta nuque est raide, tu ne tiens plus ta ligne : le sommeil arrive, et la volonté n’y peut rien.
        Le risque est le plus grand en fin de nuit, après le déjeuner et sur les routes monotones.`,
      },
      {
        title: 'Le seul remède : dormir',
        text: `Pars reposé et fais une pause de 15 à 20 minutes au moins *toutes les deux heures*. Au premier signe, arrête-toi sur une aire et fais une *sieste*.
        L’air frais et la musique ne font que masquer le danger.`,
      },
    ],
    memo: 'toutes les deux heures, la pause s’impose.',
  },
  {
    id: 506,
    subtheme: 'Rester attentif',
    name: 'Le téléphone et les écrans',
    paragraphs: [
      {
        title: 'Ce qui est interdit au volant',
        picture: { view: 'cabin', holds: 'phone' },
        text: `Ces gestes coûtent 135 € et *3 points* :
        - tenir ton téléphone, même arrêté au feu ou dans un bouchon ;
        - porter des écouteurs, un casque audio ou une oreillette.
        Avec le téléphone en main et une autre infraction, ton permis est retenu sur place. Regarder une vidéo coûte jusqu’à 1 500 €. Manger au volant peut coûter 35 €.`,
      },
      {
        title: 'Permis, mais pas sans risque',
        picture: { view: 'cabin', with: ['phone-holder', 'hands-on-wheel'] },
        text: `Un appel par les haut-parleurs de la voiture est permis, mais ton cerveau suit la conversation au lieu de la route.
        À 50 km/h, chaque seconde sur un écran fait *14 m à l’aveugle*. Règle ton GPS avant de partir, et gare-toi pour répondre.`,
      },
    ],
    memo: 'arrêté n’est pas garé : le téléphone attend la place de parking.',
  },
];
