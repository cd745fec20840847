export interface UserTour {
  /** Without it nothing happens. */
  launch?: boolean;
  /** Where to start, from 0; the tour writes here where it is. */
  step?: number;
  tour?: UserTourStep[];
}

export interface UserTourStep {
  /** The id of the element that the step explains. */
  id: string;
  /** The page on which it stands, without its leading "/". */
  url: string;
  /** The page to open to get there, when it is another one. */
  redirect?: string;
  title: string;
  text: string;
  /** Time until the next step, in ms: 5000. */
  duration?: number;
}
