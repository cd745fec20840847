/*
 * Checks that doubled or badly timed presses do what was meant on a phone-sized touch screen,
 * above all where the first tap brings something new under the finger. `tapTwice` sends raw
 * touches that carry their own times, while `stopClock` freezes the page's time so that a tap
 * falls at an exact moment after a window or question has opened. From then on timers in the page
 * move only through `runFor`, so the clock must be installed beforehand. Requests that the school
 * has received serve as proof of what a tap has really set off.
 */
import type { Locator, Page } from '@playwright/test';
import { button, buttonWith, field } from '../kit/find';
import { LYON, press, question, search } from '../kit/funnel-steps';
import { confirm, LESSONS, lucas, manon, MINUTE, posts } from '../kit/lesson-steps';
import { expect, test } from '../kit/school';

test.use({ viewport: { width: 375, height: 667 }, hasTouch: true, isMobile: true });

const GAP = 150;

/**
 * Two taps on one spot, the second 150 ms after the first; it is heard once `opened` shows, however
 * long that takes here. Without it the page is busy meanwhile, and hears both afterwards.
 */
async function tapTwice(page: Page, target: Locator, opened?: Locator): Promise<void> {
  // A trial does the usual checks and scrolls the target into view, but does not tap. The box
  // measured next is therefore where the target stays.
  await target.tap({ trial: true });
  // Measured once for both taps: the second goes to the same spot, whatever lies there by then.
  const { x, y, width, height } = (await target.boundingBox())!;
  const touches = await page.context().newCDPSession(page);
  // The protocol counts in seconds, `Date.now` in milliseconds. An end of touch carries no points,
  // as no finger is left on the glass.
  const tap = (time: number) => {
    const timestamp = time / 1000;
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
    return Promise.all([
      touches.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp }),
      touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp }),
    ]);
  };
  if (!opened) {
    // Keeps the page's thread busy for 250 ms from the first press, longer than the gap of 150.
    // The second tap is thus already waiting when the page gets to act on the first. It listens in
    // the capture phase to come before the page's own handlers, and once, so that the second press
    // is not held up as well.
    await page.evaluate(() => {
      const work = () => {
        for (const end = performance.now() + 250; performance.now() < end;);
      };
      addEventListener('pointerdown', work, { capture: true, once: true });
    });
  }
  const first = Date.now();
  const heard = tap(first);
  if (opened) await expect(opened).toBeVisible();
  // The second tap is stamped 150 ms after the first even if it is sent later. Should the window
  // take 900 ms to show, the page still sees two touches 150 ms apart.
  await Promise.all([heard, tap(first + GAP)]);
  await touches.detach();
}

test('a window asks before it cancels a lesson, however quick the finger', async ({
  page,
  school,
}) => {
  await manon(page, school, 'lecons/1047');
  const late = 'Annuler la leçon hors délai';
  await tapTwice(page, button(page, late), confirm(page, late));
  await expect(page.getByText('ne seront pas remboursés').last()).toBeVisible();
  // The second tap fell on the open window, yet nothing was posted. The single tap below then
  // gives exactly one post, so the button does work once it is pressed on purpose.
  expect(await posts(school, LESSONS)).toEqual([]);
  await confirm(page, late).tap();
  await expect.poll(() => posts(school, LESSONS)).toHaveLength(1);
});

/** Where it lies; the clock stands still from now on, and moves as told. */
async function stopClock(page: Page, target: Locator): Promise<[number, number]> {
  const { x, y, width, height } = (await target.boundingBox())!;
  // The clock can only be paused at a time still ahead, and it runs on while the page is being
  // asked for the hour. One second leaves room for that.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  return [x + width / 2, y + height / 2];
}

test('what can’t be undone waits until it has been read, whoever presses it', async ({
  page,
  school,
}) => {
  await page.clock.install();
  await school.signIn(page, 'code@ecole.test', { at: 'series/entrainements' });
  await button(page, 'On repart à zéro ?').tap();
  const sure = confirm(page, 'Confirmer');
  const spot = await stopClock(page, sure);
  // This first opening only serves to measure where the button lies. The window is closed and
  // opened again, so that the wait is counted from a known moment.
  await page.clock.runFor(1000);
  await confirm(page, 'Fermer').tap();
  await page.clock.runFor(1000);
  await button(page, 'On repart à zéro ?').tap();
  // All five presses come 500 ms after the second opening and must do nothing. At 750 ms the
  // button is still disabled; at 850 ms a tap is taken, and the window is gone 400 ms later. The
  // wait therefore ends between 750 and 850 ms, and starts anew with each opening.
  await page.clock.runFor(500);
  await page.touchscreen.tap(...spot);
  await page.mouse.click(...spot);
  await sure.press('Enter');
  await sure.press('Space');
  // As a screen reader or a switch does it.
  await sure.evaluate((it) => (it as HTMLElement).click());
  await page.clock.runFor(250);
  await expect(sure).toBeVisible();
  await expect(sure).toBeDisabled();
  await page.clock.runFor(100);
  await page.touchscreen.tap(...spot);
  await page.clock.runFor(400);
  await expect(sure).toBeHidden();
});

test('any other button of a window takes the first tap', async ({ page, school }) => {
  const [lesson] = await lucas(page, school);
  const time = lesson!.start + 16 * MINUTE;
  await school.now(new Date(time).toISOString());
  // The page gets the same time as the school, sixteen minutes into the lesson.
  await page.clock.install({ time });
  await page.goto(`/lecons/${lesson!.id}`);
  const opener = await stopClock(page, button(page, 'Enseignant absent'));
  await page.touchscreen.tap(...opener);
  await page.clock.runFor(400);
  // Only 400 ms of the page's time have passed since the window was opened. With the clock
  // standing still, a button that had to wait would stay disabled, and the tap would give up after
  // five real seconds.
  await button(page, "Signaler l'absence").tap({ timeout: 5000 });
  await page.clock.runFor(50);
  await expect(button(page, 'Confirmer l’absence')).toBeVisible();
});

test('a thumb that taps on and on loses no more than every other tap', async ({ page, school }) => {
  await page.clock.install();
  await school.signIn(page, 'conduite@ecole.test', { at: 'tunnelpaiementv2/hour' });
  await search(page, LYON);
  await press(page, 'Continuer');
  await question(page, /ton code/);
  await button(page, 'Oui').click();
  await question(page, /déjà pris des leçons/);
  await button(page, 'Oui').click();
  await expect(button(page, 'Boîte manuelle')).toBeVisible();
  const arrow = await stopClock(page, button(page, 'Retour'));
  // Six taps, 300 ms apart, go back three questions. The first of each pair turns the page and the
  // second is swallowed, which is why the same question is expected twice. The next tap, 600 ms
  // after the last one that counted, is taken again.
  for (const name of [/déjà pris des leçons/, /ton code/, /prendre tes leçons/]) {
    await page.touchscreen.tap(...arrow);
    await page.clock.runFor(300);
    await question(page, name);
    await page.touchscreen.tap(...arrow);
    await page.clock.runFor(300);
    await question(page, name);
  }
});

test('an offer that comes up under the finger is neither taken nor closed', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at: 'code' });
  const offer = page.getByRole('dialog', { name: 'Passe la seconde' });
  await tapTwice(page, buttonWith(page, /^Recevoir le livre de code/), offer);
  await expect(offer).toBeVisible();
  await expect(page).toHaveURL(/\/code$/);
});

test('no question of a funnel is passed over, nor the price', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'tunnel-paiement/BVM/hour' });
  await search(page, LYON);
  // By keyboard: no finger has been yet where the next button comes up.
  await press(page, 'Continuer');
  await question(page, /déjà le code/);
  await button(page, 'Oui').click();
  // Without an `opened` locator both taps wait until the page is free. The second must not answer
  // the question that has come up in place of this button.
  await tapTwice(page, button(page, 'Valider'));
  await question(page, /déjà réalisé/);

  await page.goto('/tunnelpaiementv2/hour');
  await search(page, LYON);
  await press(page, 'Continuer');
  await question(page, /ton code/);
  await button(page, 'Oui').click();
  await question(page, /déjà pris des leçons/);
  await button(page, 'Oui').click();
  await button(page, 'Boîte manuelle').click();
  await field(page, "Nombre d'heures de conduite").selectOption('Heures Conduite x10');
  await tapTwice(page, button(page, 'Continuer'));
  await expect(page.locator('#product-price')).toHaveText('420€');
  await expect(button(page, 'Procéder au paiement')).toBeEnabled();
  // The price still shows, its button can be used, and no token was asked for: the second tap has
  // not gone past this page.
  expect(await school.asked('/api/v1/token')).toEqual([]);
});

test('a press that leaves a field reaches its button, not the tabs that come back', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'edit-profil' });
  await field(page, 'Prénom').fill('Zoé');
  const save = button(page, 'Valider');
  await save.evaluate((it) => it.scrollIntoView({ block: 'end' }));
  // Down to the lower edge.
  await page.locator('edit-profil-page').evaluate((it) => it.scrollBy(0, -70));
  const { x, y, width, height } = (await save.boundingBox())!;
  // A precondition: the button has to reach into the lowest 67 of the 667 pixels, where the tabs
  // come back once the field is left.
  expect(y + height).toBeGreaterThan(600);
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  // Pressing takes the focus from the field, and the layout may change before the release. The
  // pause gives it time to do so, as a real finger would.
  await page.waitForTimeout(100);
  await page.mouse.up();
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
});

test('a double tap on "Valider" gives the next lesson no reason', async ({ page, school }) => {
  await manon(page, school, 'notation');
  await page.getByRole('radio', { name: '5' }).check();
  await tapTwice(page, button(page, 'Valider'), page.getByText('Ta leçon avec Karim'));
  await page.getByRole('radio', { name: '4' }).check();
  // Had the second tap hit a reason in the form of the next lesson, that button would show as
  // pressed here.
  await expect(page.locator('rating-form').getByRole('button', { pressed: true })).toHaveCount(0);
});
