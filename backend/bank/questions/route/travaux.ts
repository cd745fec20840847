/*
 * Supplies roadworks questions about loose gravel, a closed road and temporary signs. The pictures
 * carry the danger in their signs, road surface and barriers, and the corrections answer with more
 * distance, the way round or the meaning of the signs. The right letters are written by hand, so
 * they have to follow any reordering of answers.
 */
import { gap, go, note, on, ring, type BankQuestion } from '../../kit.ts';

/**
 * In 5521 one barrier stands in lane 1 and one in lane -1, both at 17, so neither side is open
 * straight on; the junction on the right at 9 comes before them and gives the way out that the
 * correction marks. In 5522 AK3 accounts for answer C, AK17 for D and the yellow background for A,
 * which rules out B.
 */
export const questions: BankQuestion[] = [
  {
    id: 5222,
    theme: 'Route',
    text: 'Sur cette route, je risque :',
    answers: ['de freiner moins bien', 'de recevoir des projections', 'de trouver un bouchon'],
    right: 'AB',
    why: [
      'Les gravillons roulent sous tes pneus et sautent vers les pare-brise : moins vite et plus loin des autres, tu gardes ton adhérence et tes vitres.',
    ],
    picture: on('country', {
      ground: 'gravel',
      centre: 'none',
      edge: 'none',
      signs: [{ sign: 'AK22', at: 8 }],
      vehicles: [{ kind: 'car', at: 16, colour: 'blue' }],
      speed: 60,
    }),
    correction: [ring('sign1', 'Gravillons'), gap('us', 'vehicle1', 'Plus de distance')],
    law: 'R413-17',
    checked: '2026-12-26',
  },
  {
    id: 5521,
    theme: 'Route',
    text: 'C’est le chemin le plus court et le chantier est désert. Je peux continuer tout droit :',
    answers: ['oui, au pas', 'oui, en dehors des heures de travail', 'non'],
    right: 'C',
    why: [
      'Une route barrée le reste même quand personne ne travaille : suis la déviation. Passer outre coûte 135 € et 3 points.',
    ],
    picture: on('country', {
      high: true,
      junction: { kind: 'right', at: 9 },
      signs: [{ sign: ['KC1:ROUTE|BARRÉE', 'KD22:Déviation'], at: 8, size: 1.1 }],
      things: [
        { kind: 'works-barrier', at: 17, lane: 1 },
        { kind: 'works-barrier', at: 17, lane: -1 },
      ],
      speed: 20,
    }),
    correction: [go('right')],
    law: 'R411-21-1',
    checked: '2026-12-26',
  },
  {
    id: 5522,
    theme: 'Route',
    text: 'Ces panneaux annoncent :',
    answers: [
      'un danger temporaire',
      'un danger permanent',
      'une chaussée plus étroite',
      'des feux tricolores',
    ],
    right: 'ACD',
    why: [
      'Le fond jaune signale un danger temporaire, souvent un chantier. Ici, la chaussée se rétrécit et des feux font passer chaque sens à son tour.',
    ],
    picture: { view: 'sign', signs: ['AK3', 'AK17'] },
    correction: [note('Temporaires')],
    law: 'arrêté du 24 novembre 1967',
    checked: '2026-12-26',
  },
];
