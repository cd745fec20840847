import { defer, ignoreElements, NEVER, of, type Observable } from 'rxjs';
import { part } from '../part';

/** The phone tells what it can, which may be nothing. */
export type ReviewStatus = 'requested' | 'shown' | 'dismissed';

/** The phone's own question for stars, without leaving the application. */
export interface StoreReview {
  isRatingSupported(): Promise<boolean>;
  /** Fails when the phone refuses to ask. */
  rating(): Observable<ReviewStatus>;
}

class PhoneReview implements StoreReview {
  isRatingSupported(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** Neither system tells whether it asked. "requested" alone would open the store over the stars. */
  rating(): Observable<ReviewStatus> {
    return defer(async () => {
      const { InAppReview } = await import('@capacitor-community/in-app-review');
      await InAppReview.requestReview();
    }).pipe(ignoreElements());
  }
}

/** Only phones have a store that asks. */
const noReview: StoreReview = {
  isRatingSupported: () => Promise.resolve(false),
  rating: () => NEVER,
};

/** Asks nobody; `window.storeReviews` counts how often it would have. */
class SimulatedReview implements StoreReview {
  isRatingSupported(): Promise<boolean> {
    return Promise.resolve(true);
  }
  rating(): Observable<ReviewStatus> {
    const asked = globalThis as { storeReviews?: number };
    asked.storeReviews = (asked.storeReviews ?? 0) + 1;
    return of<ReviewStatus[]>('requested', 'shown', 'dismissed');
  }
}

export const STORE_REVIEW = part<StoreReview>('store review', ({ kind, simulated }) => {
  if (simulated) return new SimulatedReview();
  return kind === 'web' ? noReview : new PhoneReview();
});
