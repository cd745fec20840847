import type { Browser, Page } from '@playwright/test';
import { store } from '../../e2e/kit/device.ts';
import { launchSerie, playOn } from './training.ts';
import { newPage, signInLink, slowDown, STUDENT_ID } from './visits.ts';

const QUESTIONS = 7;
/** The pictures of a whole series arrive meanwhile, in milliseconds. */
const FETCHING = 5000;

/** From "Valider" to the correction, on phones without a network that have played so many series. */
export async function measureYears(
  browser: Browser,
  address: string,
  counts: readonly number[],
): Promise<number[][]> {
  const phones: { page: Page; times: number[] }[] = [];
  for (const count of counts) {
    phones.push({ page: await trainedPhone(browser, address, count), times: [] });
  }
  for (const { page } of phones) await slowDown(page);
  for (let question = 0; question < QUESTIONS; question++) {
    for (const { page, times } of phones) times.push((await playOn(page, 500)).verdict);
  }
  for (const { page } of phones) await page.close();
  return phones.map(({ times }) => times);
}

/** Ready to play one more. */
async function trainedPhone(browser: Browser, address: string, count: number): Promise<Page> {
  const page = await newPage(browser);
  // Whoever has played so much is asked what they think of the application.
  const later = page.getByRole('button', { name: 'Plus tard' });
  await page.addLocatorHandler(later, () => later.click());
  // The last thing that a start brings up to date.
  const upToDate = () => page.waitForResponse(/\/v1\/questions$/, { timeout: 60_000 });
  await Promise.all([upToDate(), page.goto(`${await signInLink(address)}&phone=android`)]);
  const sessions = Array.from({ length: count }, (_, i) => played(i));
  await store(page, { [`${STUDENT_ID}-Sessions`]: sessions }, 'quorna-phone');
  await Promise.all([upToDate(), launchSerie(page, address)]);
  await page.waitForTimeout(FETCHING);
  await page.context().setOffline(true);
  return page;
}

/** A series that was played without a network, as the phone has kept it. */
function played(place: number) {
  const [_serieId, _sessionId] = [String(1 + (place % 4)), String(900_000_000 + place)];
  const _updatedAt = new Date(Date.now() - (place + 1) * 28_800_000).toISOString();
  const answer = (_: unknown, i: number) => ({
    ...{ _id: null, _state: 'right', _timespent: 0, _answer: ['A'], _questionId: String(i) },
    ...{ _serieId, _sessionId, _updatedAt },
  });
  return {
    ...{ _id: _sessionId, _fakeId: 'offline', _type: 'StaticSerie', _state: 'right', _serieId },
    ...{ _mode: 'Zaz::TrainingSession', _lastAnsweredAt: _updatedAt, _answersCount: 40 },
    _stats: { goodAnswers: 40, badAnswers: 0 },
    _answers: Array.from({ length: 40 }, answer),
  };
}
