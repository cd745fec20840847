import { NEVER, Observable, of } from 'rxjs';
import { part } from '../part';
import { phonePlugin } from '../phone-plugin';

/** The phone tells what it can: "requested" may be all. */
export type ReviewStatus = 'requested' | 'shown' | 'dismissed';

/** The phone's own question for stars, without leaving the application. */
export interface StoreReview {
  isRatingSupported(): Promise<boolean>;
  /** Fails when the phone refuses to ask. */
  rating(): Observable<ReviewStatus>;
}

interface ReviewPlugin {
  isRatingSupported(): Promise<{ supported: boolean }>;
  rating(
    options: object,
    told: (event: { status: ReviewStatus } | null, error?: unknown) => void,
  ): Promise<string>;
}

const PLUGIN = 'LaunchReview';

class PhoneReview implements StoreReview {
  async isRatingSupported(): Promise<boolean> {
    const { plugin } = await phonePlugin<ReviewPlugin>(PLUGIN);
    return plugin.isRatingSupported().then(
      ({ supported }) => supported,
      () => false,
    );
  }

  rating(): Observable<ReviewStatus> {
    return new Observable((listener) => {
      phonePlugin<ReviewPlugin>(PLUGIN)
        .then(({ plugin }) =>
          plugin.rating({}, (event, error) =>
            event ? listener.next(event.status) : listener.error(error),
          ),
        )
        .catch((error: unknown) => listener.error(error));
    });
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
