export interface NavigationOptions {
  forceRoot?: boolean;
  forcedSiteOpener?: boolean;
  forceOutLink?: boolean;
  target?: string;
  /** For a page of ours: it takes the present one's place, and going back skips that. */
  replace?: boolean;
  [placeholder: string]: unknown;
}

/** Opens every link of the application: a page of ours, a page of the school's sites, or another one. */
export abstract class Links {
  abstract open(link: string, options?: NavigationOptions): Promise<void>;
}
