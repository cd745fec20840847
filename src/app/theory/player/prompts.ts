/*
 * Holds the texts, pictures and buttons of the prompts as plain data, keyed by name. Small
 * builders make the offers and the cheers, which share a layout. A button carries a Choice, not an
 * action: the prompt component emits it and the serie page acts on it. The names and their type
 * come from the keys of the table, so a new entry extends both.
 */
import type { FilmKind } from '../../../environments/promotional-films';
import { USUAL_PACK_PRICE } from '../../core/records/offer-choice';

export interface Prompt {
  /**
   * Not a key: newBank and bankFailed have the same one.
   */
  id: string;
  /** "*" around what is bold. */
  title?: string;
  text?: string;
  picture?: string;
  /** Of our icons, in place of a picture. */
  icon?: string;
  logo?: true;
  film?: true;
  /** Its width on phones and from 768 px. */
  sizes?: readonly ['large' | 'full' | undefined, 'large' | undefined];
  /**
   * Left out, it counts as false.
   */
  closable?: true;
  besides?: true;
  /**
   * The order matters: the second way is the one taken by Escape and Back, so the refusal belongs
   * there.
   */
  ways: readonly { label: string; choice: Choice }[];
}

/**
 * A new choice needs its own branch where the serie page handles them; without one it falls
 * through to the last case, which looks for the next series.
 */
export type Choice = 'update' | 'restart' | 'details' | 'nextSerie' | 'close' | 'quit' | 'film';

/**
 * Yes leads to 'details' and no to 'nextSerie', in that order. The modal is full on phones and
 * large from 768 px.
 */
const offer = (id: string, title: string, picture: string, yes: string, no: string): Prompt => ({
  id,
  title,
  picture,
  logo: true,
  sizes: ['full', 'large'],
  ways: [
    { label: yes, choice: 'details' },
    { label: no, choice: 'nextSerie' },
  ],
});
/**
 * Shared by cpf, bva and permis; bdc has labels of its own.
 */
const [take, goOn] = ["J'en profite", 'Je continue ma série'];

/**
 * The serie page builds the key as "run" plus the length, so a length that can be cheered needs
 * its entry below: 5 leads to run5.
 */
const cheer = (length: number, title: string, text?: string): Prompt => ({
  id: `customModalStrike${length}`,
  picture: 'party-popper',
  title,
  text,
  closable: true,
  ways: [{ label: 'Continuer', choice: 'close' }],
});

/**
 * Without "as const" the choice would widen to string, and the entries using it would no longer
 * satisfy Prompt.
 */
const update = { label: 'Mettre à jour', choice: 'update' } as const;

/** What the player lays over a question: one at a time. */
export const prompts = {
  newBank: {
    id: 'customModalMajCode2023',
    picture: 'ok-hand',
    title: 'Nouvelles questions disponibles !',
    text: 'Clique sur “Mettre à jour” et découvre nos nouvelles séries et questions, toujours 100% conformes à l’examen',
    ways: [update],
  },
  bankFailed: {
    id: 'customModalMajCode2023',
    title: 'Une erreur est survenue',
    text: 'Essaye à nouveau de mettre à jour l’application',
    ways: [update],
  },
  lostSession: {
    id: 'customModalDeleteSession',
    title: 'Oups, une erreur est survenue',
    text: 'Rien de grave\u00a0! Nous allons remettre les compteurs à zéro pour que tu puisses recommencer ta série d’entraînement.',
    ways: [{ label: "J'ai compris", choice: 'restart' }],
  },
  endFirstSerie: {
    id: 'customModalEndFirstSerie',
    picture: 'trophy',
    title: 'Félicitations,',
    text: "tu viens de terminer ta toute première série d'entraînement\u00a0!",
    sizes: ['large', undefined],
    closable: true,
    ways: [
      { label: 'Détails de mes résultats', choice: 'details' },
      { label: 'Série suivante', choice: 'nextSerie' },
    ],
  },
  cpf: offer(
    'customModalPubCpf',
    'Financez votre permis\navec le CPF\u00a0!',
    'money-bag',
    take,
    goOn,
  ),
  bva: offer(
    'customModalPubBva',
    'Le permis sans les galères,\ndès 599€',
    'party-popper',
    take,
    goOn,
  ),
  bdc: offer(
    'customModalPubBdc',
    "Envie d'avancer ? \nOn vous rappelle !",
    'telephone-receiver',
    'Rappelez-moi',
    'Continuer ma série',
  ),
  permis: offer(
    'customModalPubPackPermis',
    `Le permis sans les galères,\ndès ${USUAL_PACK_PRICE}€`,
    'party-popper',
    take,
    goOn,
  ),
  run2: cheer(2, 'Super\u00a0!', "Tu as visé juste 2 questions d'affilée."),
  run5: cheer(5, '5 bonnes réponses de suite, ça devient très sérieux\u00a0!'),
  run10: cheer(10, '10 bonnes réponses de suite, ça devient très sérieux\u00a0!'),
  sound: {
    id: 'customModalSound',
    icon: 'SpeakerOff',
    text: "Tu préfères réviser avec le son ? Clique à tout moment sur l'icône en haut à droite pour activer le son.",
    closable: true,
    ways: [{ label: "J'ai compris", choice: 'close' }],
  },
  film: {
    id: 'customModalVideo',
    film: true,
    sizes: ['large', 'large'],
    ways: [{ label: 'Vadi Zidera', choice: 'film' }],
  },
  quitExam: {
    id: 'customModalQuitExam',
    title: 'Souhaites-tu vraiment quitter ?',
    text: "Pas d'inquiétude, tes progrès seront sauvegardés.",
    besides: true,
    ways: [
      { label: 'Oui', choice: 'quit' },
      { label: 'Non', choice: 'close' },
    ],
  },
} satisfies Record<string, Prompt>;

/**
 * A union of the actual keys. It stays so because the table uses "satisfies"; annotated as
 * Record<string, Prompt> it would be plain string.
 */
export type PromptName = keyof typeof prompts;

/**
 * True narrows the name to FilmKind, so this list has to agree with that type. Null gives false.
 */
export const isOffer = (name: PromptName | null): name is FilmKind =>
  name === 'cpf' || name === 'bva' || name === 'bdc' || name === 'permis';
