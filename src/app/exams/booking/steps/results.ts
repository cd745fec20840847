/*
 * Holds what the closing screen of the booking shows for each outcome: picture, text and button.
 * The table is keyed by Outcome, so an outcome without a screen, or a screen for an unknown
 * outcome, does not compile. What the button does follows from two optional fields: slot_gone only
 * resets, neph_error resets and then opens a link, and the others only open a link.
 */
import type { Outcome } from '../wizard-rules';

export interface ResultScreen {
  picture: string;
  /**
   * Where there is a highlight, the title is only the start of a sentence: "Ton examen est" goes
   * on with "réservé". The two NEPH outcomes have no highlight and a title that stands alone.
   */
  title: string;
  /** The end of the title, set apart. */
  highlight?: string;
  /**
   * One entry is one paragraph. The entry of slot_gone also holds a line break, which HTML folds
   * into a space unless the styling keeps it.
   */
  paragraphs: readonly string[];
  button: string;
  /** The button starts the wizard afresh, before it opens the link if there is one. */
  resets?: true;
  /**
   * A short name such as "code" or "lostNEPH", not a URL.
   */
  link?: string;
}

/**
 * Shared by the four outcomes that end in a failure. "other" has a calendar instead, because an
 * exam is booked, though not the slot just chosen.
 */
const FAILED = 'quorna-assets/pictures/face-with-head-bandage.svg';

export const results: Record<Outcome, ResultScreen> = {
  booked: {
    picture: 'quorna-assets/mascot-joy.svg',
    title: 'Ton examen est',
    highlight: 'réservé',
    paragraphs: [
      'On croise les doigts pour toi 🤞',
      'Tu retrouveras ta convocation dans ton espace Code.',
    ],
    button: 'Suivant',
    link: 'code',
  },
  other: {
    picture: 'quorna-assets/pictures/spiral-calendar.svg',
    title: 'Tu as déjà un',
    highlight: 'examen réservé',
    paragraphs: [
      'Le créneau que tu viens de choisir n’a donc pas été réservé.',
      'Tu retrouveras ta convocation dans ton espace Code.',
    ],
    button: 'Suivant',
    link: 'code',
  },
  slot_gone: {
    picture: FAILED,
    title: 'Échec de la',
    highlight: 'réservation',
    paragraphs: [
      "Le créneau d'examen initialement choisi n'est plus disponible et nous n'avons donc pas pu réserver ton examen.\n" +
        "Tu peux choisir directement un nouveau créneau en cliquant ci-dessous. Rassure-toi, tu n'auras pas besoin de payer à nouveau ta place d'examen.",
    ],
    button: 'Réessayer',
    resets: true,
  },
  poste_unavailable: {
    picture: FAILED,
    title: 'Maintenance en cours chez',
    highlight: 'La Poste',
    paragraphs: [
      "Le service de réservation des examens du code La Poste effectue une maintenance et il n’est actuellement pas possible de réserver une date d’examen. Ne t'inquiète pas, ton paiement lui a bien été validé !",
      "Nous t'invitons à réessayer un peu plus tard de réserver ta date d’examen. En attendant, pourquoi ne pas profiter de ce temps pour réviser ton code ?",
    ],
    button: 'Réviser le code',
    link: 'code',
  },
  neph_error: {
    picture: FAILED,
    title: 'Ton code de la route a expiré (plus de 5 ans)',
    paragraphs: [
      'Tu dois réactiver ton NEPH auprès du service des permis de conduire de ton département !',
    ],
    button: 'Continuer',
    resets: true,
    link: 'lostNEPH',
  },
  neph_form_error: {
    picture: FAILED,
    title: 'Oups',
    paragraphs: [
      'Les informations saisies au niveau de ton NEPH semblent contenir des erreurs. Vérifie que les informations renseignées sont correctes.',
      'Si le problème persiste, contacte le service client.',
    ],
    button: 'Contacter le service client',
    link: 'supportNewRequest',
  },
};
