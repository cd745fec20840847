/*
 * Supplies the "Environnement" questions on what makes a car burn more: speed, roof loads, air
 * conditioning, soft tyres, a smoking engine and the choice of car. Many ask the learner to
 * compare two things, either two cars side by side or two figures such as outside and cabin
 * temperature, and a few need a short calculation. The helpers that combine pictures and build
 * corrections run once, as the array is created. Figures shown in a picture come back in the why
 * text and often in the correction label, so all three have to be updated together.
 */
import { bad, choice, good, instead, on, pair, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Gives the single questions and the first air-conditioning twin their theme. The second twin,
 * 5810, leaves the field out together with text, answers, law and checked, and lists just its new
 * halves, answer, explanation and correction. Changing the constant therefore reaches the pair
 * through its first member, and the sibling environment modules need the same edit to stay grouped
 * with this one.
 */
const theme = 'Environnement';

/**
 * Figures to keep in step: 100 km takes about 46 minutes at 130 km/h and 54.5 at 110, so the bars
 * passed to instead show the 8-minute loss asked for in the second part. The twins hold 30 °C
 * outside and set 18, a gap of 12 that wastes fuel (A), then 26, a gap of 4 that is economical
 * (B). Going from 7 to 6 litres per 100 km saves 1 litre per 100 km, so 1,000 km saves 10, answer
 * C. Between labels E and B, the second car emits less, hence half2. Bar sizes follow the values
 * they are labelled with, so change both.
 */
export const questions: BankQuestion[] = [
  {
    id: 5442,
    theme,
    text: 'Pendant 100 km, je garde cette allure au lieu de rouler à la limite.',
    parts: ['Ma consommation :', 'Je perds environ :'],
    answers: ['baisse nettement', 'reste la même', '8\u00a0minutes', '20\u00a0minutes'],
    right: 'AC',
    why: [
      'Plus tu vas vite, plus l’air te résiste : 20 km/h de moins économisent environ un cinquième du carburant, pour 8\u00a0minutes de trajet en plus.',
    ],
    picture: on('motorway', {
      speed: 110,
      signs: ['B14:130'],
      vehicles: [{ kind: 'car', at: 40, lane: 2, colour: 'blue' }],
    }),
    correction: [
      instead({
        view: 'thing',
        thing: 'bars',
        title: 'Pour 100 km, environ',
        bars: [
          { label: '130 km/h', value: '46 min', size: 46 },
          { label: '110 km/h', value: '54 min', size: 54.5, colour: 'green' },
        ],
      }),
    ],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  {
    id: 5450,
    theme,
    text: 'Les vacances sont finies et j’ai tout vidé. Si je roule ainsi toute l’année :',
    answers: [
      'ma consommation est normale',
      'ma voiture tient mieux la route',
      'je consomme plus à chaque trajet',
    ],
    right: 'C',
    why: [
      'Même vide, un coffre de toit freine la voiture dans l’air : tu paies du carburant en plus, surtout sur autoroute. Range-le au garage.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['roof-box'], place: 'home', colour: 'red' },
    correction: [bad([412, 68, 114, 22], 'À démonter')],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  {
    id: 5808,
    theme,
    text: 'Sur autoroute, à la même vitesse, la voiture qui consomme le plus est :',
    answers: ['la voiture 1', 'la voiture 2', 'aucune, elles consomment autant'],
    right: 'A',
    why: [
      'Un vélo sur le toit pèse peu, mais il freine beaucoup la voiture dans l’air. Quand tu le peux, mets-le dans le coffre.',
    ],
    picture: choice(
      { view: 'thing', thing: 'car', shows: ['roof-bikes'], colour: 'blue' },
      { view: 'thing', thing: 'car', colour: 'blue' },
    ),
    correction: [bad('half1', 'Prise au vent')],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  {
    id: 5449,
    theme,
    text: 'Ma voiture est restée en plein soleil. Pour la rafraîchir sans trop consommer :',
    answers: [
      'j’aère quelques minutes avant la climatisation',
      'je règle la climatisation au plus froid',
      'je vise quelques degrés de moins que dehors',
      'je referme les vitres une fois la climatisation en marche',
    ],
    right: 'ACD',
    why: [
      'Chasse d’abord l’air brûlant par les vitres, puis règle la climatisation sans excès : plus l’écart avec l’extérieur est grand, plus elle consomme et plus ton corps fatigue.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['open-windows'], colour: 'red' },
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5809,
      theme,
      text: 'Avec la climatisation réglée ainsi :',
      answers: ['je consomme inutilement', 'je fais un réglage économique'],
      right: 'A',
      why: [
        'Douze degrés d’écart avec l’extérieur font tourner la climatisation à fond. Quelques degrés de moins que dehors suffisent à ton confort.',
      ],
      picture: pair(
        { view: 'thing', thing: 'document', kind: 'notice', title: 'DEHORS', lines: ['30 °C'] },
        { view: 'thing', thing: 'control', of: 'heating', text: '18 °C' },
      ),
      correction: [bad([485, 129, 46, 14], '12 °C d’écart')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5810,
      change: {
        halves: [
          { view: 'thing', thing: 'document', kind: 'notice', title: 'DEHORS', lines: ['30 °C'] },
          { view: 'thing', thing: 'control', of: 'heating', text: '26 °C' },
        ],
      },
      right: 'B',
      why: [
        'Quatre degrés de moins que dehors : tu es au frais sans forcer la climatisation, ni ta consommation.',
      ],
      correction: [good([485, 129, 46, 14], '4 °C d’écart')],
    },
  ),
  {
    id: 5811,
    theme,
    text: 'Ce voyant signale un défaut qui :',
    answers: [
      'augmente ma consommation',
      'use mes pneus plus vite',
      'allonge mon freinage',
      'bouche mon filtre à air',
    ],
    right: 'ABC',
    why: [
      'Un pneu sous-gonflé s’écrase et résiste à l’avancement : il coûte du carburant, s’use vite et tient moins bien la route. Regonfle-le.',
    ],
    picture: { view: 'dashboard', speed: 50, telltales: ['tyre'] },
    correction: [ring('telltale1', 'Pneu sous-gonflé')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5812,
    theme,
    text: 'Ma voiture démarre ainsi depuis une semaine :',
    answers: [
      'c’est normal à froid',
      'elle pollue trop',
      'je la fais contrôler',
      'j’accélère fort à l’arrêt pour la décrasser',
    ],
    right: 'BC',
    why: [
      'Une fumée noire, c’est du carburant mal brûlé et des particules dans les poumons de tous. Un moteur entretenu ne fume pas ainsi.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['exhaust'], place: 'home', colour: 'grey' },
    correction: [bad([640, 205, 62], 'Fumée noire')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5813,
    theme,
    text: 'J’hésite entre ces deux voitures. Celle qui pèse le moins sur le climat en roulant est :',
    answers: ['la voiture 1', 'la voiture 2'],
    right: 'B',
    why: [
      'L’étiquette classe les rejets de CO2 par kilomètre, de A à G. Classée B, la voiture 2 en rejette moins, et consomme donc moins.',
    ],
    picture: choice(
      { view: 'thing', thing: 'document', kind: 'energy-label', value: 'E' },
      { view: 'thing', thing: 'document', kind: 'energy-label', value: 'B' },
    ),
    correction: [good('half2')],
    law: 'lecture du document',
    checked: '2026-12-26',
  },
  {
    id: 5814,
    theme,
    text: 'Je fais 1 000 km par mois. D’après mon ordinateur de bord, l’éco-conduite m’économise chaque mois :',
    answers: ['1 litre', '6\u00a0litres', '10\u00a0litres', '60\u00a0litres'],
    right: 'C',
    why: [
      'Tu passes de 7 à 6\u00a0litres aux 100 km : un litre gagné tous les 100 km, donc 10\u00a0litres par mois, et le CO2 qui va avec.',
    ],
    picture: {
      view: 'thing',
      thing: 'bars',
      title: 'Litres aux 100 km',
      bars: [
        { label: 'Avant', value: '7,0', size: 7, colour: 'grey' },
        { label: 'Après', value: '6,0', size: 6, colour: 'green' },
      ],
    },
    law: 'calcul',
    checked: '2026-12-26',
  },
];
