/*
 * Browser tests of what a student is told when the answer to a booking is late, lost or wrong.
 * They start from the recap reached by `lucasAtRecap`, then bend the server's replies with
 * `school.rule` before "Valider ma leçon" is tapped. When the booking reply says nothing sure, the
 * list of lessons has to settle whether the lesson exists. Counting `bookings` on the server shows
 * that no lesson was booked twice.
 */
import {
  BOOK,
  booked,
  bookings,
  days,
  FREE,
  HOUR,
  LESSONS,
  lucasAtRecap,
  recap,
  STOCKS,
} from '../kit/booking-steps';
import { stored } from '../kit/device';
import { button } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

// Late in the day the first free day has no room for two hours.
test.beforeEach(({ page, school }) => school.beginAt(page, '2031-03-04T07:00:00Z'));

test('another hour is not booked before it is known what became of the first', async ({
  page,
  school,
}) => {
  await lucasAtRecap(page, school);
  // The booking is carried out, yet the reply is a 504. As the list of lessons fails too, the page
  // can neither confirm the lesson nor deny it.
  await school.rule({ method: 'POST', path: BOOK, works: true, status: 504 });
  await school.rule({ path: LESSONS, status: 500 });
  await button(page, 'Valider ma leçon').click();
  await expect(recap(page)).toContainText(/pas encore si ta leçon du \w+ \d+ mars à \d\dh est/);
  await expectAccessible(page);
  await page.goBack();
  // Another hour is picked while the first is unsettled, and it must be held back.
  await button(days(page).nth(4), HOUR).last().press('Enter');
  await button(page, 'Valider ma leçon').click();
  await expect(recap(page)).toContainText('Celle-ci n’est pas réservée');

  await school.endRules();
  // The list answers again, but only after four seconds, so that the message about checking the
  // first lesson can be seen.
  await school.rule({ path: LESSONS, delay: 4000, times: 1 });
  await button(page, 'Valider ma leçon').click();
  await expect(recap(page)).toContainText('Nous vérifions d’abord ta leçon du');
  await expect(recap(page)).toContainText('est bien réservée. Celle-ci ne l’est pas encore');
  // "Valider" has been tapped three times by now, but only the first tap booked. The third merely
  // settled that lesson, and the next one books the second hour.
  expect(await bookings(school)).toHaveLength(1);
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toHaveLength(2);
});

test('a booking that a reload cut short is found out, and told wherever the student is', async ({
  page,
  school,
}) => {
  await lucasAtRecap(page, school);
  await school.rule({ method: 'POST', path: BOOK, delay: 3000 });
  await button(page, 'Valider ma leçon').click();
  // The reload has to come after the server has the booking and before its delayed answer, which
  // is why the test waits on the server's side.
  await expect.poll(() => bookings(school)).toHaveLength(1);
  await page.goto('/profil');
  await expect(page.getByText(/^Ta leçon du .* est bien réservée\s!$/)).toBeVisible();
  expect(await bookings(school)).toHaveLength(1);
  // The note kept about the booking goes once the outcome is told; left there, it could be told
  // again.
  await expect.poll(async () => (await stored(page))['104-lessonBooking']).toBeUndefined();
});

test('nothing that fails after a booking covers it', async ({ page, school }) => {
  await lucasAtRecap(page, school);
  // Fails everything that is read from the server, while the booking itself, a POST, goes through.
  await school.rule({ method: 'GET', path: '/api/', status: 503 });
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toBeVisible();
  // Both reads after the booking must have failed before the messages are counted, or there would
  // be nothing yet to cover the confirmation.
  await expect.poll(async () => (await school.asked(FREE)).at(-1)?.status).toBe(503);
  await expect.poll(async () => (await school.asked(STOCKS)).at(-1)?.status).toBe(503);
  // Now, not once it has gone.
  expect(await page.locator('.qrn_toaster').count()).toBe(0);
  await school.endRules();
  await button(page, 'Réserver une nouvelle leçon').click();
  await expect(days(page).first()).toBeVisible();
});

test('a booked lesson is never denied, whatever the list of lessons calls its place', async ({
  page,
  school,
}) => {
  await lucasAtRecap(page, school);
  await page.route(`**${LESSONS}`, async (route) => {
    // The list gives the meeting point another name, so a comparison by name would not find the
    // lesson.
    const held = await (await route.fetch()).text();
    await route.fulfill({ body: held.replaceAll('Gare de la Part-Dieu', 'Part-Dieu (gare)') });
  });
  // The lesson is booked but the reply is dropped, which leaves the list as the only source for
  // the confirmation.
  await school.rule({ method: 'POST', path: BOOK, works: true, drop: true });
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toContainText('avec Léa à Part-Dieu (gare)');
});

test('who has spent the credits elsewhere meanwhile can buy more from the recap', async ({
  page,
  school,
}) => {
  await lucasAtRecap(page, school);
  const error = 'Tu n’as pas assez de crédits pour cette leçon.';
  await school.rule({ method: 'POST', path: BOOK, status: 422, body: { error } });
  const data = { manual_driving: { quantity_details: { available_for_lessons: 1 } } };
  // The stock must agree with the refusal: the recap takes the one remaining credit in its message
  // from here.
  await school.rule({ path: STOCKS, status: 200, body: { data } });
  await button(page, 'Valider ma leçon').click();
  await expect(recap(page)).toContainText('il ne te reste qu’un seul crédit');
  // Trying again cannot succeed without credits, so buying takes the place of booking.
  await expect(button(page, 'Valider ma leçon')).toBeHidden();
  await expectAccessible(page);
  await button(page, 'Acheter des crédits').click();
  await expect(page).toHaveURL(/tunnelpaiementv2/);
});
