/*
 * Places advertisement cards on rows of the list of series and describes a card for the sales
 * statistics. A card is attached to a copy of the row it stands above, so the number and order of
 * rows never change. Offers are drawn without repetition within one call, and their place in the
 * table becomes the id that the statistics report.
 */
import { randomMinMax } from '../../core/util/utils';
import type { RouteType } from '../engine/offered/theory-modes';
import type { SeriesListRow } from './series-rows';

/** An advertisement between the rows of the list. */
export interface SeriesBigCard {
  /** Its place in the table; the one for guests has none. */
  id?: number;
  text: string;
  cta?: string;
  /**
   * The guest card is the one that leads to the account modal; every card made from pitches leads
   * to the payment tunnel.
   */
  link: 'tunnelpaiementv2' | 'modalSeriesGuest';
  /** How many stand above it. */
  position: number;
}

/**
 * The order matters: the index is the id that itemOf reports, so inserting or moving an entry
 * changes what later ids mean. New ones fit best at the end.
 */
const pitches: readonly (readonly [text: string, cta: string])[] = [
  [
    'Le permis, c’est comme le vélo\u00a0: ça ne s’oublie pas.\nEn plus, il y a le chauffage.',
    'Découvrir les avantages',
  ],
  ['Toutes tes séries sont au vert\u00a0? Alors passe la seconde.', 'Passer au Vadi Zidera'],
  [
    'Napoléon a traversé l’Europe à cheval.\nToi, tu auras droit à l’autoradio.',
    'Découvrir le Vadi Zidera',
  ],
  [
    'Tes parents en ont assez de faire le taxi.\nIls n’osent simplement pas te le dire.',
    'Passer le permis',
  ],
  ['Tu peux continuer à attendre le bus sous la pluie.', 'Ou clique ici'],
  ['Code et conduite dans la même formule\u00a0: la réponse A, la réponse B, ou…', 'Vadi Zidera'],
  [
    'Un Vadi\u00a0Zidera sauvage apparaît\u00a0!\nVite, avant qu’il ne démarre.',
    'Capturer un Vadi Zidera',
  ],
  [
    'Louis\u00a0XIV avait six chevaux devant son carrosse.\nUne petite citadine en a soixante-dix.',
    'Passer le permis',
  ],
  ['🎵\u00a0Bientôt au volant, les cheveux au vent\u00a0🎵', 'Passer le permis'],
  ['Comme l’aurait chanté Céline Dion\u00a0: pour que tu roules encore.', 'Voir le Vadi Zidera'],
  [
    'Le code dans la tête, c’est bien.\nLe volant entre les mains, c’est mieux.',
    'Voir le Vadi Zidera',
  ],
  ['Jules César a franchi le Rubicon à pied.\nIl n’avait pas le choix, lui.', 'Passer le permis'],
  ['Pour ne plus jamais demander «\u00a0tu me déposes\u00a0?\u00a0»', 'Je clique ici'],
  ['Répète après nous, très fort, la fenêtre ouverte\u00a0:', 'VADI ZIDERA'],
  [
    'Tu veux savoir ce qui se cache derrière ce bouton\u00a0?\nUn indice\u00a0: ça a quatre roues.',
    'Je clique ici',
  ],
  [
    'De mon temps, on allait passer le permis à pied, dans la neige, et ça montait à l’aller comme au retour.',
    'OK Boomer',
  ],
  [
    'Le créneau, c’est comme la valse\u00a0: ça s’apprend à deux, et ça tourne un peu.',
    'Passer le permis',
  ],
  [
    'Cléopâtre se déplaçait en barque.\nEssaie donc de te garer avec ça.',
    'Découvrir le Vadi Zidera',
  ],
  [
    'Nous avons demandé son avis à un rond-point.\nIl tourne encore autour du pot.',
    'Voir le Vadi Zidera',
  ],
  ['La voiture ne va pas aller à la mer toute seule.', 'Découvrir le Vadi Zidera'],
  [
    'Ton canapé est très confortable, d’accord.\nMais combien fait-il de zéro à cent\u00a0?',
    'Voir le Vadi Zidera',
  ],
  [
    'Ceci est une pause entre deux séries.\nTu peux aussi en profiter pour préparer la suite.',
    'Découvrir le Vadi Zidera',
  ],
];

/**
 * Has no position yet, since that depends on where withBigCards puts the card.
 */
export const possibleBigCards: readonly Omit<SeriesBigCard, 'position'>[] = pitches.map(
  ([text, cta], id) => ({ id, text, cta, link: 'tunnelpaiementv2' }),
);

export const pubInAppGuestCard: SeriesBigCard = {
  text: 'Crée gratuitement ton compte pour accéder à 100% des questions de code',
  link: 'modalSeriesGuest',
  position: 0,
};

/**
 * Row 0 counts as a place too, so cards stand on rows 0, 8, 16 and so on.
 */
export const moduloBigCards = 8;

/** Students who have bought nothing yet see an offer above every eighth row; guests one for an account. */
export function withBigCards(
  rows: readonly SeriesListRow[],
  type: RouteType,
  { isUserGuest, isUserRegistered }: { isUserGuest: boolean; isUserRegistered: boolean },
  draw: (min: number, max: number) => number = randomMinMax,
): SeriesListRow[] {
  // A copy for each call: cards are taken out of it below, and the shared table must stay whole
  // for the next list.
  const left = [...possibleBigCards];
  return rows.map((row, i) => {
    if (isUserGuest && type === 'entrainements' && i === 0) {
      return { ...row, bigCard: pubInAppGuestCard };
    }
    // Counts the cards already drawn, so positions run 0, 1, 2 over rows 0, 8 and 16. It must be
    // read before the splice, which would make it one too high.
    const placed = possibleBigCards.length - left.length;
    // With 22 pitches the last card falls on row 168; from row 176 on, the supply is empty and
    // rows stay bare.
    const isPlace = i % moduloBigCards === 0 && left.length > 0;
    if (!isUserRegistered || !['entrainements', 'examens'].includes(type) || !isPlace) return row;
    // Both bounds are meant to be reachable: draw has to return a whole number from 0 to the last
    // index. Removing the card is what prevents a repeat.
    const [card] = left.splice(draw(0, left.length - 1), 1);
    return { ...row, bigCard: { ...card!, position: placed } };
  });
}

/** What the statistics of sales call a card. */
export function itemOf({ id, position }: SeriesBigCard, type: RouteType) {
  // Compares with undefined because 0 is the valid id of the first pitch.
  if (id === undefined) {
    return {
      item_id: 'register',
      item_promo_type: 'regular',
      item_location_id: 'series_simples_top',
      item_location_format: 'promo_card',
      item_promo_content: 'integral',
    };
  }
  // The card with id 3 at position 1 in 'examens' gives series_examen_1 and qrn_big_card_bg_3;
  // every other type is reported as 'simples'.
  return {
    item_id: 'big_pack',
    item_promo_type: 'regular',
    item_location_id: `series_${type === 'examens' ? 'examen' : 'simples'}_${position}`,
    item_location_format: 'series_big_card',
    item_promo_content: `qrn_big_card_bg_${id}`,
  };
}
