/*
 * Drives the calendar page in a browser whose time is held at 31 December 2026, 08:05 in Paris,
 * while the device is in Tahiti. One test walks through the months and back to today; the other
 * lets an error and then the lessons come in, and follows one lesson to its link. Both look only
 * at the calendar in the region named "wide".
 */
import { expect, expectAccessible, widgetTest as test } from '../kit/school';

// Far from Paris, where the days are the school's all the same.
test.use({ viewport: { width: 1280, height: 800 }, timezoneId: 'Pacific/Tahiti' });

// The script has to be added before `goto`, as the page works out its lesson dates from
// `Date.now()` while loading. The moment chosen is still 30 December, 21:05, in Tahiti, so a
// calendar on device time would mark the wrong day.
test.beforeEach(async ({ page }) => {
  // `page.clock` replaces `Date`, after which its subclass for Paris shows the device's zone.
  await page.addInitScript(() => (Date.now = () => Date.parse('2026-12-31T08:05:00+01:00')));
  await page.goto('/lesson-calendar');
});

test('quick taps go month by month over the end of the year', async ({ page }) => {
  const calendar = page.getByRole('region', { name: 'wide' });
  const title = calendar.getByRole('heading');
  await expect(title).toHaveText('Décembre 2026');
  // Three clicks without a pause: December plus three is March, and a tap lost during a move would
  // stop short of it.
  await calendar.getByRole('button', { name: 'Mois suivant' }).click({ clickCount: 3 });
  await expect(title).toHaveText('Mars 2027');
  await calendar.getByRole('button', { name: 'Mois précédent' }).click();
  await expect(title).toHaveText('Février 2027');
  // February 2027 has 28 days; children marked inert and cells without a digit are left out of the
  // count.
  await expect(
    calendar.locator('.strip > :not([inert]) > *').filter({ hasText: /\d/ }),
  ).toHaveCount(28);
  await calendar.getByRole('button', { name: "aujourd'hui" }).click();
  await expect(title).toHaveText('Décembre 2026');
  await expect(calendar.locator('[aria-current]')).toHaveText('31');
});

test('lessons that come late show, and a day leads to its lesson', async ({ page }) => {
  const calendar = page.getByRole('region', { name: 'wide' });
  await page.getByRole('button', { name: 'Échouer' }).click();
  await expect(calendar).toContainText('Ce contenu est indisponible pour le moment');
  await page.getByRole('button', { name: 'Charger' }).click();
  // The six offsets from -6 to -1 fall on 25 to 30 December; the other six lessons lie in January.
  await expect(calendar.getByRole('button', { name: /décembre : / })).toHaveCount(6);
  await expectAccessible(page);

  await calendar.getByRole('button', { name: 'Mois suivant' }).click();
  // Offset 2 is the eighth lesson, hence id 8 in the link below, and index 7 % 3 = 1 makes it
  // confirmed.
  await calendar.getByRole('button', { name: 'Samedi 2 janvier : Leçon confirmée' }).click();
  const box = page.getByRole('dialog', { name: 'Samedi 2 janvier' });
  await expect(box).toContainText(/De 08:05 à 10:05.*Léa M\..*12 cours Vitton 69006 Lyon/);
  await box.getByRole('button', { name: 'Détails de la leçon' }).click();
  expect(await page.evaluate('openedLinks')).toEqual(['lecons/8']);
});
