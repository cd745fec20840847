/*
 * Asks about calling for help: which number to use, what to say, how to describe the place, and
 * when the police must be told. Plain entries and one pair made by `twins` form a single list, the
 * spread turning that pair into two ordinary questions. A correction either marks the question's
 * own scene, through `ring` or `note`, or brings a scene of its own through `instead`. Question
 * 5465 has none, so `drawing` gives undefined for its 'reponse' place.
 */
import { instead, note, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Twin 5879 doesn't name its theme: `twins` copies it from 5862, along with the question, the
 * answers, `law` and `checked`. Editing one of these in 5862 therefore changes both questions.
 */
const theme = 'Accidents/secours';

/**
 * In 5879, `change` puts '17' in place of '15' on the phone; the answers stay the same, so the
 * right one moves from A to B. Reordering the answers of 5862 would affect both letters. The
 * pictograms are written out again because `twins` clears the inherited `correction` before it
 * applies the twin's own fields. Colons follow an ordinary space here, which `finished` makes
 * no-break in questions, parts, answers and reasons. Texts inside a scene, such as '112 : Europe',
 * aren't typeset by it.
 */
export const questions: BankQuestion[] = [
  {
    id: 5464,
    theme,
    text: 'Je suis témoin d’un accident et je dois alerter les secours.',
    parts: [
      'En vacances en Italie, j’appelle le :',
      'En France, si je ne peux pas parler, j’écris un SMS au :',
    ],
    answers: ['15', '112', '18', '114'],
    right: 'BD',
    why: [
      'Le 112 marche dans toute l’Union européenne, gratuitement. Le 114 reçoit les SMS : il aide les personnes sourdes et toutes celles qui ne peuvent pas parler.',
    ],
    picture: { view: 'thing', thing: 'phone', app: 'call' },
    correction: [
      instead({
        view: 'thing',
        thing: 'pictos',
        pictos: [
          { picto: 'globe', text: '112 : Europe' },
          { picto: 'envelope', text: '114 : SMS' },
        ],
      }),
    ],
    law: 'premiers secours',
    checked: '2026-12-26',
  },
  {
    id: 5465,
    theme,
    text: 'Au téléphone avec les secours :',
    answers: [
      'je donne le lieu précis',
      'je raccroche vite pour libérer la ligne',
      'je décris l’état des blessés',
      'je dis combien ils sont',
    ],
    right: 'ACD',
    why: [
      'Où, quoi, combien de blessés et dans quel état : avec ça, les bons secours partent tout de suite. Ne raccroche que quand on te le dit.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'awake', helper: 'phones', nearby: 'car' },
    law: 'premiers secours',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5862,
      theme,
      text: 'En composant ce numéro, je joins :',
      answers: ['le SAMU', 'la police ou la gendarmerie', 'les pompiers'],
      right: 'A',
      why: [
        'Le 15 te met en ligne avec le SAMU, dont un médecin peut guider tes gestes. Le 17, c’est la police ; le 18, les pompiers.',
      ],
      picture: { view: 'thing', thing: 'phone', app: 'call', text: '15' },
      correction: [
        instead({
          view: 'thing',
          thing: 'pictos',
          pictos: [
            { picto: 'ambulance', text: '15' },
            { picto: 'police-car', text: '17' },
            { picto: 'fire-engine', text: '18' },
          ],
        }),
      ],
      law: 'premiers secours',
      checked: '2026-12-26',
    },
    {
      id: 5879,
      change: { text: '17' },
      right: 'B',
      why: [
        'Le 17 te met en ligne avec la police ou la gendarmerie. Après un accident qui a fait un blessé, elles doivent être prévenues.',
      ],
      correction: [
        instead({
          view: 'thing',
          thing: 'pictos',
          pictos: [
            { picto: 'ambulance', text: '15' },
            { picto: 'police-car', text: '17' },
            { picto: 'fire-engine', text: '18' },
          ],
        }),
      ],
    },
  ),
  {
    id: 5863,
    theme,
    text: 'J’appelle les secours d’ici. Pour qu’ils me trouvent, je leur dis que je suis :',
    answers: [
      'sur une départementale',
      'sur une nationale',
      'à l’entrée de Valmont',
      'à la sortie de Valmont',
    ],
    right: 'AD',
    why: [
      'Le cartouche jaune donne la route, la D 12, et le nom barré marque la sortie de la commune. Ces repères font gagner des minutes aux secours.',
    ],
    picture: { view: 'sign', signs: [{ sign: ['E43:D 12', 'EB20:Valmont'] }] },
    correction: [ring('sign1', 'D 12, sortie')],
    law: 'R110-2',
    checked: '2026-12-26',
  },
  {
    id: 5473,
    theme,
    text: 'Ma voiture est équipée de l’appel d’urgence automatique (bouton SOS).',
    parts: [
      'Après un choc violent, il transmet ma position :',
      'Je peux l’utiliser si je suis témoin d’un accident :',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AC',
    why: [
      'Airbags ouverts, il appelle seul le 112 et dit où tu es, même si tu ne peux plus parler. Et d’une pression sur SOS, tu peux aussi aider quelqu’un d’autre.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'hazard-button', text: 'SOS' },
    correction: [ring([383, 180, 90], 'Il appelle le 112')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5864,
    theme,
    text: 'Le motard que je viens de heurter est conscient. Dans cette situation :',
    answers: [
      'un constat suffit',
      'je fais prévenir la police ou la gendarmerie',
      'je dégage aussitôt les véhicules',
      'je reste sur place',
    ],
    right: 'BD',
    why: [
      'Il est à terre, blessé : les forces de l’ordre doivent être prévenues. Ne déplace rien, sauf si la sécurité l’exige.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'helmet', nearby: 'motorcycle' },
    correction: [note('Un blessé : rien ne bouge')],
    law: 'R231-1',
    checked: '2026-12-26',
  },
];
