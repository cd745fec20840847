/*
 * Walks a student, and in places a guest, through booking a driving lesson in a real browser:
 * meeting point, instructor, hour, recap, confirmation. The kit's step helpers move from one panel
 * to the next, while school.rule changes what the server answers and school.asked or bookings
 * reads what reached it. A rule therefore has to stand before the click or page load whose request
 * it should meet, and endRules drops it again. Several tests delay or hold an answer on purpose,
 * to see what a second tap or a Back does in the meantime.
 */
import {
  BOOK,
  booked,
  bookings,
  days,
  FREE,
  HOUR,
  LUCAS,
  lucasAtRecap,
  panel,
  recap,
  sheet,
  slots,
  step,
  STOCKS,
  toPoint,
  toRecap,
  toSlots,
} from '../kit/booking-steps';
import { pressBack, sentEvents, tapLink, wholeAnswer } from '../kit/device';
import { button } from '../kit/find';
import { expect, expectAccessible, type School, test } from '../kit/school';

// Late in the day the first free day has no room for two hours.
test.beforeEach(({ page, school }) => school.beginAt(page, '2031-03-04T07:00:00Z'));

/**
 * Replaces the server's answer about credits, so credits(school, 1, 3) leaves 1 manual and 3
 * automatic hours. It only changes what later requests get: call it before the sign-in or page
 * load that reads the stock.
 */
function credits(school: School, manual: number, automatic: number) {
  const stock = (available_for_lessons: number) => ({
    quantity_details: { available_for_lessons },
  });
  const data = { manual_driving: stock(manual), automatic_driving: stock(automatic) };
  return school.rule({ path: STOCKS, status: 200, body: { data } });
}

// At the starting instant, 07:00 UTC, it is 03:00 in Martinique and still 21:00 of the day before
// in Tahiti. An hour or a date worked out in the device's own zone would come out wrong in the
// checks below.
for (const [where, options] of Object.entries({
  'a phone in Martinique': { timezoneId: 'America/Martinique' },
  'a desktop in Tahiti': { timezoneId: 'Pacific/Tahiti', viewport: { width: 1280, height: 800 } },
})) {
  test.describe(`on ${where}`, () => {
    test.use({ ...options, reducedMotion: 'reduce' });

    test('a student books once, finds that hour among the lessons and cancels it', async ({
      page,
      school,
    }) => {
      // Triples the time limit, as the whole path with its accessibility checks is long.
      test.slow();
      await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
      await toPoint(page);
      await expect(panel(page)).toContainText('4 moniteurs à ce point de rendez-vous');
      await expectAccessible(page);
      await toSlots(page, 'Léa');
      await expect(button(days(page).first(), HOUR).first()).toBeVisible();
      await expectAccessible(page);
      // The day and hour are kept as the page wrote them. The request, the list of free hours and
      // the lesson's heading are later compared with these same two texts.
      const { day, hour } = await toRecap(page);
      await expect(recap(page)).toContainText(/Crédits nécessaires 2.*expireront le \d\d\//);
      await expect(recap(page)).not.toContainText('Leçon dans');
      await expectAccessible(page);

      // Half a second of delay keeps the first request open while the second click of the double
      // click lands.
      await school.rule({ method: 'POST', path: BOOK, delay: 500 });
      await button(page, 'Valider ma leçon').dblclick();
      await expect(booked(page)).toContainText('avec Léa à Gare de la Part-Dieu');
      await expectAccessible(page);
      // On an array toMatchObject also compares the length, so a second booking would fail here.
      // An hour such as 08:00 must be sent as "08:00:00 GMT+": both devices lie west of Greenwich
      // and would write "GMT-" if their own zone were used.
      expect((await bookings(school)).map(({ body }) => body)).toMatchObject([
        {
          teacher_id: '1',
          departure_id: '1',
          starts_at: expect.stringContaining(`${hour}:00 GMT+`),
        },
      ]);
      await button(page, 'Réserver une nouvelle leçon').click();
      await expect(days(page).first()).toBeVisible();
      // The hour just booked must be gone from its day when the hours are shown again.
      await expect(slots(page).getByRole('group', { name: day }).getByText(hour)).toHaveCount(0);

      await page.goto('/lecons');
      // Turns the day of the booking page into the form of the lesson list: "mardi 4 mars" loses
      // its weekday, and "4 mars" becomes "04 mars". A date such as "14 mars" stays as it is,
      // since the pattern wants a single digit before the space.
      const date = day.split(' ').slice(1).join(' ').replace(/^\d /, '0$&');
      await page
        .getByRole('heading', { name: new RegExp(`^${date} \\d{4} ${hour.slice(0, 2)}h`) })
        .getByRole('button')
        .click();
      await button(page, 'Annuler la leçon').click();
      // The page and the dialog both have a button of this name, so the second click is bound to
      // the dialog.
      await button(page.getByRole('dialog'), 'Annuler la leçon').click();
      await expect(page.getByText('Ta leçon a bien été annulée !')).toBeVisible();
    });
  });
}

test('Back goes through the steps, and a late answer shows under no other name', async ({
  page,
  school,
}) => {
  await lucasAtRecap(page, school);
  await page.goBack();
  // Back from the recap must return the focus to an hour of the fifth day (nth counts from 0), not
  // to the top of the list.
  await expect(button(days(page).nth(4), HOUR).first()).toBeFocused();
  await page.goBack();
  await expect(slots(page)).toBeHidden();

  // Holds back the hours of Léa, instructor 1, until late.resolve() is called, so the test decides
  // when the outdated answer arrives.
  const late = Promise.withResolvers<void>();
  await page.route(/teacher_id=1$/, (route) => late.promise.then(() => route.continue()));
  await button(page, 'Voir les créneaux disponibles').click();
  // The loading sign shows that the request is under way before the student leaves. Without this
  // check Back could come first, and there would be no late answer to test.
  await expect(slots(page).getByRole('status', { name: 'Chargement' })).toBeVisible();
  await page.goBack();
  await expect(slots(page)).toBeHidden();
  await page.goBack();
  await expect(sheet(page)).toBeHidden();
  await toSlots(page, 'Marc');
  await expect(slots(page)).toContainText('Pour ta 1ère leçon avec ce moniteur');
  // The wait is set up before the answer is let go, or the answer could pass unnoticed.
  const answered = wholeAnswer(page, /teacher_id=1$/);
  late.resolve();
  await answered;
  // Only now, with Léa's hours fully received, does the choice of 2h show whose data the page
  // holds. It has to name Marc still.
  await page.getByRole('radio', { name: '2h' }).check();
  await expect(slots(page)).toContainText("Marc n'a que des leçons de 1h");

  await page.getByRole('radio', { name: '1h' }).check();
  // The delay leaves the first request for more days open during the second click.
  await school.rule({ path: FREE, delay: 300 });
  await button(page, 'Afficher plus de disponibilités').dblclick();
  await expect(days(page).nth(7)).toBeVisible();
  // The focus moves on to the eighth day, so that someone on a keyboard continues with the hours
  // that were added.
  await expect(days(page).nth(7).getByRole('button').first()).toBeFocused();
  // The first load of the hours carries no "from", so the filter leaves the requests for more
  // days. The double click may cause one of them.
  expect((await school.asked(FREE)).filter(({ query }) => query['from'])).toHaveLength(1);
});

test('an hour that was taken meanwhile says so, and offers the next ones', async ({
  page,
  school,
}) => {
  // Chosen without a particular instructor, which is why the booking at the end must carry
  // teacher_id null.
  await lucasAtRecap(page, school, 'Sans');
  await expect(recap(page)).toContainText('Attribué en fonction de la disponibilité');
  // Refuses the first attempt alone; the second click on the same button reaches the real answer.
  await school.rule({ path: BOOK, status: 422, body: { error: 'Déjà pris' }, times: 1 });
  // Takes the first hour out of the real answer to requests with a "from", as if it had been
  // booked by someone else. Everything else in the answer stays as the server gave it.
  await page.route(/from=/, async (route) => {
    const free = (await (await route.fetch()).json()) as { data: { slots: unknown[] }[] };
    free.data[0]!.slots.shift();
    await route.fulfill({ json: free });
  });
  await button(page, 'Valider ma leçon').click();
  await expect(page.getByText('Déjà pris')).toBeVisible();
  await expect(recap(page).getByRole('alert')).toContainText('Ce créneau n’est plus libre.');
  // Buttons in the recap whose name ends in a time are the hours offered instead of the lost one.
  await button(recap(page), /\d\d:\d\d$/)
    .first()
    .click();
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toContainText('une autre leçon à Gare de la Part-Dieu');
  // The short limit asks that the success removes the refusal, rather than the message fading by
  // itself some time later.
  await expect(page.getByText('Déjà pris')).toBeHidden({ timeout: 1000 });
  // The last entry is the attempt that went through, whether or not the refused one is listed
  // before it.
  expect((await bookings(school)).at(-1)?.body).toMatchObject({ teacher_id: null });
});

test('a server that never answers is waited for, and then lets the student go on', async ({
  page,
  school,
}) => {
  await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
  // A handler that neither continues nor fulfils leaves the request hanging. It does so once, so
  // the retry below gets its answer.
  await page.route('**/api/v3/availabilities?*', () => undefined, { times: 1 });
  await page.getByRole('combobox', { name: 'Adresse' }).fill('Lyon');
  await page.keyboard.press('Enter');
  const notice = page.getByText('Merci de patienter');
  await expect(notice).toBeVisible();
  // The page has to give up waiting by itself, which may take far longer than an ordinary check
  // allows.
  await expect(notice).toBeHidden({ timeout: 20_000 });
  await button(page, 'Réessayer').click();
  await expect(button(page, /^Jean Macé.* km/)).toBeVisible();
});

test('a pin opens its point, and a double tap on an hour books nothing', async ({
  page,
  school,
}) => {
  await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
  const address = page.getByRole('combobox', { name: 'Adresse' });
  // Hides the imported helper of the same name within this test: here it is the sliding element
  // itself, whose data-stop tells how far it is pulled up.
  const panel = page.locator('sliding-panel');
  await address.click();
  await expect(panel).toHaveAttribute('data-stop', 'mid');
  // Whoever only had a look gets the map back.
  await address.blur();
  await expect(panel).toHaveAttribute('data-stop', 'low');
  await address.click();
  // A key press focuses the pin directly and does not depend on what lies above it on the map.
  await button(page, 'Gare de la Part-Dieu').press('Enter');
  await expect(panel).toHaveAttribute('data-stop', 'low');
  await toSlots(page, 'Léa');
  // Plays the second tap of a double tap inside the page, as calls from the test would come too
  // late. It clicks the hour, looks at every frame for the recap's bar, then clicks whatever lies
  // 40 pixels above the bottom edge in the middle: (640, 760) in a window of 1280 by 800.
  await button(days(page).first(), HOUR)
    .first()
    .evaluate(async (hour: HTMLElement) => {
      hour.click();
      while (!document.querySelector('lesson-recap .bar')) await new Promise(requestAnimationFrame);
      (document.elementFromPoint(innerWidth / 2, innerHeight - 40) as HTMLElement).click();
    });
  // The button must work once the moment of the stray tap has passed. The requests are counted
  // first, so that the real booking below is not among them.
  await expect(button(page, 'Valider ma leçon')).toBeEnabled();
  const posts = (await school.asked('/api/v3/lessons')).filter(({ method }) => method === 'POST');
  expect(posts).toEqual([]);
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toBeVisible();
});

test('the notice, the shop and the hours follow the credits', async ({ page, school }) => {
  // With 1 manual and 3 automatic credits the larger stock picks the gearbox on arrival; the
  // student then chooses the other one by hand.
  await credits(school, 1, 3);
  await school.signIn(page, LUCAS, { at: 'reserver-lecon/bvm' });
  await expect(page.getByRole('radio', { name: 'Boîte auto' })).toBeChecked();
  await page.getByRole('radio', { name: 'Boîte manuelle' }).check();
  await toPoint(page);
  await toSlots(page, 'Léa');
  await expect(slots(page)).toContainText('il ne te reste qu’un seul crédit');
  // Two hours cost 2 credits and 1 is left, so the hours are disabled. With 1h chosen the single
  // credit is enough, and the shop is not offered.
  await expect(button(days(page).first(), HOUR).first()).toBeDisabled();
  await page.getByRole('radio', { name: '1h' }).check();
  await expect(button(page, 'Acheter des crédits')).toBeHidden();

  // More automatic credits are left than manual ones: the page stays as it is all the same.
  await toRecap(page);
  await school.endRules();
  // From here a new look at the stock finds 0 manual and 3 automatic credits. The page must keep
  // the manual gearbox and say that it has run out.
  await credits(school, 0, 3);
  await button(page, 'Valider ma leçon').click();
  await button(page, 'Réserver une nouvelle leçon').click();
  await expect(slots(page)).toContainText('Tu n’as pas de crédits pour boîte manuelle');
  await button(page, 'Acheter des crédits').click();
  await expect(page).toHaveURL(/tunnelpaiementv2\/locationv2$/);
  const opened = (await sentEvents(page)).find(({ name }) => name === 'page:tunnel');
  // The shop is told what was missing, one manual hour, and not the gearbox that still has
  // credits.
  expect(opened?.payload).toMatchObject({
    products_info: [{ training_type: 'manuel', offer_type: 'hour', quantity: 1 }],
  });
});

test('credits that did not come send nobody to the shop', async ({ page, school }) => {
  // The sign-in sees a stock of zero, and after the reload the stock answers 404. Unknown credits
  // must not be treated as none: no shop, and the booking stays open.
  await credits(school, 0, 0);
  await school.signIn(page, LUCAS);
  await school.endRules();
  await school.rule({ path: STOCKS, status: 404 });
  await page.goto('/reserver-lecon');
  await toPoint(page);
  await toSlots(page, 'Léa');
  await expect(slots(page)).toContainText('Impossible de vérifier tes crédits');
  await expect(button(page, 'Acheter des crédits')).toBeHidden();
  await toRecap(page);
  await button(page, 'Valider ma leçon').click();
  await expect(booked(page)).toBeVisible();
});

test('the sheet keeps favourites and pages through the reviews', async ({ page, school }) => {
  await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
  await toPoint(page);
  await button(panel(page), /^Karim/).click();
  await expect(sheet(page)).toContainText('Note pour 96 avis');
  await button(page, 'Voir tout').click();
  await expect(sheet(page)).toContainText(/Part-Dieu.*Autres points de rendez-vous.*Charpennes/);
  await expectAccessible(page);
  await button(page, 'Ajouter aux favoris').click();
  // The removal fails once, so the page cannot tell what the server holds. It says so and still
  // offers the removal, which the next attempt completes.
  await school.rule({ method: 'DELETE', path: '/api/v3/favorite', status: 500, times: 1 });
  await button(page, 'Retirer des favoris').click();
  await expect(page.getByText('pas encore si tes favoris sont à jour')).toBeVisible();
  await button(page, 'Retirer des favoris').press('Enter');
  await expect(button(page, 'Ajouter aux favoris')).toBeVisible();

  const reviews = step(page, 'Avis');
  // The first "Voir plus" is in the sheet and opens the reviews with 10; the next two are in the
  // reviews themselves and bring 20, then the last 5. With 25 shown there is nothing left to load,
  // and the button goes.
  for (const count of [10, 20, 25]) {
    await button(count === 10 ? sheet(page) : reviews, 'Voir plus').click();
    await expect(reviews.getByRole('article')).toHaveCount(count);
  }
  await expect(button(reviews, 'Voir plus')).toBeHidden();
  await page.keyboard.press('Escape');
  // Opened again, the reviews start from the first 10 rather than from where they were left.
  await button(sheet(page), 'Voir plus').click();
  await expect(reviews.getByRole('article')).toHaveCount(10);
});

test('a point that fails is no point without instructors, which offers an alert', async ({
  page,
  school,
}) => {
  const path = '/api/v3/locations/1/teachers';
  await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
  await school.rule({ path, status: 500 });
  await toPoint(page);
  await expect(panel(page).getByRole('alert')).toContainText('Impossible d’afficher les moniteurs');
  // The failure has to be lifted before the empty list is set: the first is an error with a retry,
  // the second a real answer that leads to the alert.
  await school.endRules();
  await school.rule({ path, status: 200, body: { data: { teachers: [] } } });
  await button(page, 'Réessayer').click();
  await school.rule({ path: '/api/v3/period_alert_requests', status: 500, times: 1 });
  await button(page, 'Recevoir une alerte').click();
  const doubt = page.getByText('pas encore si ton alerte est enregistrée');
  await expect(doubt).toBeVisible();
  await button(page, 'Recevoir une alerte').click();
  await expect(page.getByText('Tu seras prévenu si un moniteur')).toBeVisible();
  // The doubt about the first attempt must not stay beside the success of the second.
  await expect(doubt).toBeHidden({ timeout: 1000 });
  await expect(button(page, 'Recevoir une alerte')).toBeDisabled();
  expect(await sentEvents(page)).toContainEqual({
    name: 'lessons:map_dispo_alert',
    payload: { driving_location_id: 1 },
  });

  // Opening the point again makes the button usable again, and a repeated request ends in the
  // message that one exists already.
  await page.goBack();
  await button(page, /^Gare de la Part-Dieu.* km/).click();
  await button(page, 'Recevoir une alerte').click();
  await expect(page.getByText('Tu as déjà demandé à être prévenu')).toBeVisible();
  await expect(button(page, 'Recevoir une alerte')).toBeEnabled();
});

test('a favourite opens with the gearbox of their car, and only once', async ({ page, school }) => {
  await school.signIn(page, LUCAS, { at: 'conduite' });
  await button(page, /^Sophie/).click();
  await button(page, 'Voir le profil').click();
  await button(page, 'Voir les créneaux disponibles').click();
  await button(slots(page), /^Gare de la Part-Dieu/).click();
  await expect(days(page).first()).toBeVisible();
  // An exact comparison: the first request for hours carries the favourite's gearbox and number
  // and nothing else.
  expect((await school.asked(FREE))[0]?.query).toEqual({ gearbox_type: 'bva', teacher_id: '3' });
  await page.keyboard.press('Escape');
  await expect(button(page, 'Voir les créneaux disponibles')).toBeFocused();
  await page.goBack();
  await expect(panel(page)).toContainText('1 moniteur à ce point de rendez-vous');

  // More automatic credits don't change the car of a favourite.
  await credits(school, 2, 9);
  // A full load, so that the new stock of 2 manual and 9 automatic credits is the one the page
  // reads.
  await page.goto('/conduite');
  await button(page, /^Léa/).click();
  await button(page.getByRole('dialog'), 'Réserver une leçon').click();
  await button(page, /^Gare de la Part-Dieu/).click();
  await toRecap(page);
  await button(page, 'Valider ma leçon').click();
  await button(page, 'Retour à l’accueil').click();
  // Léa's car is manual, and automatic must be false although that stock is the smaller one.
  expect((await bookings(school))[0]?.body).toMatchObject({ teacher_id: '1', automatic: false });
  await expect(page).toHaveURL('/conduite');
  // After a finished booking Back leads to the start of the booking page. No step or dialog of the
  // lesson already booked may open again.
  await page.goBack();
  await expect(page.getByRole('combobox', { name: 'Adresse' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test("Back from a favourite's sheet leads home, and the next one further", async ({
  page,
  school,
}) => {
  await school.signIn(page, LUCAS, { at: 'code' });
  await page.getByRole('link', { name: 'Conduite', exact: true }).click();
  await button(page, /^Sophie/).click();
  await button(page, 'Voir le profil').click();
  await expect(button(page, 'Voir les créneaux disponibles')).toBeVisible();
  // One Back closes the sheet onto the home page and the next reaches the page before it, so the
  // sheet may leave no extra entry in the history.
  await page.goBack();
  await expect(page).toHaveURL('/conduite');
  await expect(button(page, /^Sophie/)).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('/code');
  await expect(page.getByRole('heading', { name: 'Code de la route' })).toBeVisible();
});

test("the phone's Back closes step after step, and takes no booking back", async ({
  page,
  school,
}) => {
  await school.signIn(page, LUCAS, { at: 'conduite', phone: 'android' });
  await button(page, /^Réserver une leçon/).click();
  await toPoint(page);
  await toSlots(page, 'Léa');
  await toRecap(page);
  // A second of delay makes sure that the first Back below is pressed while the booking is still
  // being sent.
  await school.rule({ method: 'POST', path: BOOK, delay: 1000 });
  await button(page, 'Valider ma leçon').click();
  await pressBack(page);
  // From the top down, each step must be visible before Back and hidden after it. The recap is not
  // in the row: once the lesson is booked, Back goes from the confirmation straight to the hours.
  for (const top of [booked, slots, sheet, panel]) {
    await expect(top(page)).toBeVisible();
    await pressBack(page);
    await expect(top(page)).toBeHidden();
  }
  await pressBack(page);
  await expect(page).toHaveURL('/conduite');
  expect(await bookings(school)).toHaveLength(1);
});

test('a guest who wants an alert is asked to sign in', async ({ page, school }) => {
  await school.rule({ path: '/api/v3/locations/1/teachers', body: { data: { teachers: [] } } });
  await page.goto('/reserver-lecon');
  await toPoint(page);
  await button(page, 'Recevoir une alerte').click();
  await expect(page.getByText('Connecte-toi pour recevoir une alerte')).toBeVisible();
  // The guest is stopped in the page, before anything is sent.
  expect(await school.asked('/api/v3/period_alert_requests')).toEqual([]);
});

for (const at of ['reserver-lecon', 'points-de-rendez-vous']) {
  test(`the pins of ${at} come with the network`, async ({ page, school, context }) => {
    await school.signIn(page, LUCAS, { phone: 'android' });
    await school.rule({ path: '/api/v3/locations', status: 500 });
    // Set up before the tap and awaited after it. If the rules ended before this failure arrived,
    // the pins could load at once and the test would show nothing.
    const failed = page.waitForResponse('**/api/v3/locations');
    await tapLink(page, at);
    await failed;
    await expect(page.locator('qrn-map')).toHaveAttribute('data-zoom');
    // The server is well again before the network goes, so the return of the network is what has
    // to bring the pins.
    await school.endRules();
    await context.setOffline(true);
    const pins = page.locator('.map-pin');
    await expect(pins).toHaveCount(0);
    await context.setOffline(false);
    await expect(pins.first()).toBeVisible();
  });
}

test('a guest who taps the heart is asked to sign in', async ({ page, school }) => {
  await page.goto('/reserver-lecon');
  await toPoint(page);
  await button(panel(page), /^Karim/).click();
  await button(page, 'Ajouter aux favoris').click();
  await expect(page.getByText('Connecte-toi pour ajouter')).toBeVisible();
  // As with the alert, no request may leave the page for a guest.
  expect(await school.asked('/api/v3/favorite')).toEqual([]);
});
