import { noticeScreens } from './notice-screens';
import { offerScreens } from './offer-screens';
import type { Screen } from './screen';

/** Every screen of the system's notices and offers, by type. */
export const screens: Readonly<Record<string, Screen | undefined>> = {
  ...noticeScreens,
  ...offerScreens,
};
