/*
 * Holds the wording of the exam follow-up page and the small helpers that mark parts of it as bold
 * or as links. Most of it is constant; the important information is built by a function because
 * one of its texts depends on the state of the exam. The dialogs carry their icon, colour and
 * button along with their texts, so the rules can attach a whole dialog to a fact and the page can
 * show it as it is.
 */
import type { ButtonData } from '../../ui/button/qrn-button';
import { ExamState } from '../offered/exam-state';

/**
 * Wraps a JSON object in triple asterisks inside an ordinary string: bold('2 crédits') becomes
 * ***{"content":"2 crédits","classes":["bold"]}***. Stringifying escapes quotes in the content, so
 * the object stays parseable.
 */
const marked = (mark: object) => `***${JSON.stringify(mark)}***`;
const bold = (content: string) => marked({ content, classes: ['bold'] });
/**
 * The second argument is the name of a link, such as documents, rather than a full address. Inside
 * the function it hides the function's own name.
 */
const link = (content: string, link: string) => marked({ content, classes: ['underline'], link });

export const REGISTRATION_STEPS = [
  `Tu ajoutes ton NEPH et ton code de la route pour qu'on puisse t'inscrire à l'examen. ${link('Ajouter mes documents', 'documents')}`,
  `Tout au long de ta formation, tu ${bold('échanges avec ton enseignant')} pour savoir où tu en es et quoi renforcer.`,
  `Tu passes un ou plusieurs ${bold('examens blancs')} pour te préparer et confirmer ton niveau.`,
  `Quand ton enseignant estime que tu es prêt, il t'ajoute à sa liste d'élèves ${bold('les mieux préparés.')}`,
  `Tu dois avoir au moins ${bold('2 crédits')}  sur ton compte pour obtenir une place d'examen. ${link('En savoir plus', 'examAccompagnement')}`,
  `On réserve ta date d'examen et tu reçois ta ${bold('convocation par mail.')}`,
  `Tu fais des leçons sur ton ${bold("centre d'examen")} pour finir ta préparation.`,
  'Le jour J, ton enseignant t’accompagne à l’épreuve pratique.',
];

/**
 * Joined into one string with line breaks, whereas the registration steps stay separate entries.
 */
export const WHY_NO_LONGER = [
  bold('Pourquoi je ne suis plus en recherche de place\u00a0?'),
  `Ton enseignant dispose désormais d’un nombre limité de places pour le mois à venir et doit les attribuer aux ${bold('élèves les plus prêts.')}`,
  `Fais le point avec lui. ${link('En savoir plus sur le nouveau système', 'faqDateExamen')}`,
].join('\n');

/** The rows of "Informations importantes", as the accordion takes them. */
export function importantInformation(state: ExamState) {
  // Four parallel arrays: index i of each describes the same row, so adding or moving a row means
  // changing all of them. The last divider is false because nothing follows that row. The
  // comparison in the first content takes in the states ordered after confirmed as well, so it too
  // depends on the order of ExamState.
  return {
    icons: ['Car', 'ID', 'SteeringWheel', 'Eye'],
    titles: [
      'Préparation à l’examen',
      'Justificatif d’identité valide',
      'Permis de conduire',
      'Lunettes ou appareil auditif',
    ],
    contents: [
      state >= ExamState.confirmed
        ? 'Ton examen approche. Pense à réserver des leçons pour t’entraîner sur ton centre d’examen et te familiariser avec le parcours.'
        : "Tu recevras ta place d'examen environ 2 à 6 semaines avant le grand jour. Cela te laissera le temps de prévoir des leçons pour découvrir le parcours et te préparer en confiance.",
      `Apporte l’un des documents de ${link('cette liste', 'identityJustificatives')}. Attention, tout document hors de la liste, détérioré, illisible ou photocopié ne sera pas accepté\u00a0!`,
      'Si tu possèdes déjà un permis étranger ou d’une autre catégorie, apporte-le avec toi.',
      'Obligatoire si tu en utilises.',
    ],
    dividers: [true, true, true, false],
  };
}

/**
 * Shared by the missing credits dialog and the page's main action, so both buttons read the same.
 */
export const ADD_CREDITS = 'Créditer mon compte';

export interface ExamDialog {
  icon: string;
  color: string;
  texts: string[];
  /**
   * The page follows a dialog's link only on a primaryButton event. Both dialogs with a link have
   * a button of that type, and the one without has a secondaryButton.
   */
  button: ButtonData;
  /** What its button opens; without one the button is the only way out. */
  link?: string;
}

/**
 * With satisfies, each entry is checked against ExamDialog while the exact keys are kept, so
 * DIALOGS.mandateTransfer is known to exist and a misspelt key fails to compile.
 */
export const DIALOGS = {
  missingCredits: {
    icon: 'Warning',
    color: 'error-3',
    texts: [
      `Pour obtenir une place d’examen, tu dois impérativement ${bold('créditer ton compte')}\u00a0!`,
      `Un examen te coûte ${bold('2 crédits')} par défaut\u00a0:`,
      '1 crédit pour 1 heure de leçon pour te rendre sur le lieu de l’examen avec ton enseignant. Et 1 crédit pour ton examen de conduite.',
    ],
    button: { type: 'primaryButton', label: ADD_CREDITS },
    link: 'examRegalurization',
  },
  mandateTransfer: {
    icon: 'Clock',
    color: 'primary-4',
    texts: [
      'Tu es déjà inscrit via une autre auto-école...',
      `Un e-mail du site ${bold('RDVPERMIS')} t’a été envoyé pour t’expliquer comment supprimer ton mandat si tu souhaites passer l’examen avec Quorna.`,
    ],
    button: { type: 'primaryButton', label: 'Se rendre sur RDVPERMIS' },
    link: 'candidatGouv',
  },
  replacingTeacher: {
    icon: 'MagnifyingGlass',
    color: 'secondary-4',
    texts: [
      'Ton enseignant n’est malheureusement plus disponible sur le créneau de ton examen de conduite.',
      'Nous faisons tout notre possible pour trouver un remplaçant au plus vite.',
    ],
    button: { type: 'secondaryButton', label: 'Ok\u00a0!' },
  },
} satisfies Record<string, ExamDialog>;
