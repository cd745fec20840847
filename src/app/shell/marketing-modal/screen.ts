/** What a screen's words depend on. */
export interface Given {
  /** Good answers, or lessons to rate. */
  count: number;
  /** Emails of the present account, and of the one that a link opens if it says so. */
  accounts: readonly string[];
  feminine: boolean;
  /** In euros; null while no offer tells. */
  packPermisPrice: number | null;
  codeQuornaPrice: number | null;
  /** 1 to 4: one of the headlines of an advertisement. */
  headline: number;
}

export const nothingKnown: Given = {
  count: 0,
  accounts: [],
  feminine: false,
  packPermisPrice: null,
  codeQuornaPrice: null,
  headline: 1,
};

/** What a button may do besides opening a link. */
export type Operation =
  | 'launchDebugMode'
  | 'readConditions'
  | 'activatePushNotifs'
  | 'goToCheckDiskSpace1'
  | 'goToRegulariser'
  | 'retryUpdate'
  | 'retrySignIn'
  | 'hasPaid'
  | 'hasNotPaid';

/** Can't be undone: an `act-button` does it. */
export type Act = 'launchCleanStorage' | 'postCgaac' | 'replayReport';

/** A button: without `link`, `run`, `act` and `calls` it only closes. */
export interface Way {
  label: string;
  link?: string;
  run?: Operation;
  act?: Act;
  /** Dials the call centre. */
  calls?: true;
}

/** An offer to tap, in place of a button. */
export interface OfferCard {
  title: string;
  text?: string;
  price?: string;
  link: string;
}

/** The words between two "*" stand out. */
export interface Words {
  title: string;
  texts?: readonly string[];
  /** Each with a tick. */
  ticks?: readonly string[];
  cards?: readonly OfferCard[];
  /** Top to bottom: the last one is the next step. */
  ways?: readonly Way[];
}

export interface Screen {
  /** A dialog over the page, or a page of its own that sells something. */
  look: 'notice' | 'offer';
  /** Only the screen's own buttons lead out. */
  locked?: true;
  /** A pictogram, or "mascot"; "wait" turns. */
  picture?: string;
  /** Sums up what is won or offered, in the picture. */
  headline?: (given: Given) => string;
  /** Compares all offers under the title. */
  compares?: true;
  /** Long texts read from the left. */
  reads?: true;
  words: (given: Given) => Words;
}
