/*
 * Holds the wording of the funding request as plain data: its errors, the notice for a lost form,
 * and the outcomes by status. The keys of ERRORS equal the values of FundingRequest's error, and
 * those of OUTCOMES are the statuses of its third step, so both can be looked up directly.
 */
import type { CPFEligibilityStep } from '../../core/records/cpf-subscription';

export const ERRORS = {
  secureId: {
    picture: 'face-with-monocle',
    title: "Oups… le numéro d'identification utilisateur n'est pas le bon.",
    text: "Nous t'invitons à vérifier ton numéro d'identifiant dans tes mails.",
  },
  empty: {
    picture: 'hourglass-not-done',
    title: 'Synchronisation des montres ⌚ Euh, loupé 🤓',
    text: 'On prépare la page, attends quelques minutes ou repasse un peu plus tard, ça va arriver 💪',
  },
};

export const FORM_LOST = {
  title: "Échec de l'envoi du formulaire",
  text: "Une erreur est survenue et nous n'avons malheureusement pas réussi à envoyer ton formulaire. Nous t'invitons à le recompléter afin de te faire une proposition de formation personnalisée. Merci !",
};

export interface Outcome {
  picture: string;
  title: string;
  /**
   * FundingOutcome tracks the lines by their text, so they should differ within one outcome.
   */
  lines: readonly string[];
  /** What is left to do. */
  next?: string;
  button: string;
  /** The team is there for questions. */
  help?: boolean;
}

/**
 * Incomplete on its own: each entry that spreads it has to add its lines, just as those spreading
 * TRY_AGAIN add picture and title.
 */
const ELIGIBLE = {
  picture: 'party-popper',
  title: 'Tu es éligible à notre formation CPF',
  button: 'Mon compte formation',
};
const TRY_AGAIN = {
  lines: [
    'Tu as fait une erreur ?',
    "N'hésite pas à refaire une demande sur ton compte formation.",
  ],
  button: 'Je refais une demande',
  help: true,
};

/**
 * Partial, since a request still at the form or the contract has no outcome. A lookup may
 * therefore give undefined.
 */
export const OUTCOMES: Partial<Record<CPFEligibilityStep['status'], Outcome>> = {
  'not eligible': {
    ...TRY_AGAIN,
    picture: 'pensive-face',
    title: "Oh non, tu n'es pas éligible à notre formation CPF",
  },
  validated: {
    ...ELIGIBLE,
    lines: ["Plus qu'une dernière étape avant de démarrer :"],
    next: 'Rends-toi sur ton compte formation afin de valider notre proposition',
  },
  accepted: {
    ...ELIGIBLE,
    lines: [
      "Nous te confirmons que ta demande de formation est bien enregistrée ! Nous t'invitons à regarder dans tes mails afin d'avoir plus d'informations sur la date de début de ta formation.",
    ],
  },
  canceled: {
    ...TRY_AGAIN,
    picture: 'no-entry',
    title: 'Ta demande de formation CPF a été annulée',
  },
};
