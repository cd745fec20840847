/** What is known when the button of a badge is pressed. */
export interface Situation {
  isGuest: boolean;
  isPhone: boolean;
  remoteId: string;
  /** Owns driving hours. */
  hasHours: boolean;
  /** Questions to correct, and lessons to rate; null when nobody knows. */
  mistakes: number | null;
  unratedLessons: number | null;
}

export type BadgeStep =
  /** An offer, in place of what the student can't open yet. */
  | { do: 'offer'; modal: 'marketingRegister' | 'marketingRegular' }
  /** Why there is nothing to open. */
  | { do: 'explain'; what: 'noMistakes' | 'noLesson' }
  /** Our page in the phone's store. */
  | { do: 'store'; grant?: string }
  | { do: 'open'; link: string; options?: Record<string, string>; grant?: string; later?: string };

const forGuests = ['series/entrainements', 'cours'];
const needHours = ['lecons', 'reserver-lecon', 'parrainage', 'dossier', 'notation'];
const aboutStudent = ['terminer-mon-inscription', 'parrainage'];

/** `grant`: the badge that the step itself earns, at once or, with `later`, after a look at the page. */
export function badgeStep(path: string, now: Situation): BadgeStep {
  if (path === 'downloadApp' || path === 'rateApp') {
    if (!now.isPhone) return { do: 'open', link: 'app' };
    return path === 'rateApp' ? { do: 'store', grant: 'rate_app' } : { do: 'store' };
  }
  if (now.isGuest) {
    return forGuests.includes(path)
      ? { do: 'open', link: path }
      : { do: 'offer', modal: 'marketingRegister' };
  }
  if (!now.hasHours && needHours.includes(path)) return { do: 'offer', modal: 'marketingRegular' };
  if (path === 'notation' && now.unratedLessons === 0) return { do: 'explain', what: 'noLesson' };
  if (path === 'series/erreurs/buffer' && now.mistakes === 0) {
    return { do: 'explain', what: 'noMistakes' };
  }
  if (path === 'examenVideo') return { do: 'open', link: path, grant: 'watch_videos' };
  if (path === 'demarchesPrefecture') {
    return { do: 'open', link: path, later: 'send_prefecture_registration' };
  }
  return aboutStudent.includes(path)
    ? { do: 'open', link: path, options: { userId: now.remoteId } }
    : { do: 'open', link: path };
}
