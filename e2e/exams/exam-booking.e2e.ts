/*
 * Books a theory test from the search for an address to the confirmation, and disturbs the way
 * there with reloads, a second window, the Back button, lost answers and slots that vanish. The
 * helpers walk the steps: chooseSlot leads to the choice of a slot, reachRecap to the summary
 * before booking and reachCheckout on to the shop. What matters most is the number of bookings in
 * the school's log, because a student whose answer was lost must not end up with two. Routes and
 * rules are therefore set before the click that sends the booking.
 */
import { pressBack, sentEvents, stored, tapLink } from '../kit/device';
import {
  BOOKING as at,
  booked,
  bookings,
  chooseSlot,
  reachCheckout,
  reachRecap,
  searchLyon,
  slots,
} from '../kit/exam-steps';
import { button, heading } from '../kit/find';
import { loseAnswers } from '../kit/network';
import { declare } from '../kit/papers';
import { expect, expectAccessible, test } from '../kit/school';

// Tahiti is eleven or twelve hours behind Paris, so for about half of the day the two have
// different dates.
test.use({ viewport: { width: 375, height: 812 }, timezoneId: 'Pacific/Tahiti' });

test('from an empty account, over an abandoned payment, to one booked test', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await expect(button(page, 'Payer')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Lyon Gare')).toBeVisible();
  await button(page, 'Valider et payer').click();
  // After an abandoned checkout, paying again first brings up a question. "Non" leads back to the
  // shop.
  await button(page, 'Non').click();
  await expect(button(page, 'Payer')).toBeVisible();
  expect(await bookings(school)).toEqual([]);

  await button(page, 'Payer').click();
  // The credit is not there at the first looks.
  await school.rule({ path: '/api/v1/account/*/credit_stocks', body: { data: {} }, times: 2 });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(page)).toBeVisible();
  await expectAccessible(page);
  // The comparison also fixes the length: one booking, and it succeeded.
  expect(await bookings(school)).toMatchObject([{ status: 200 }]);
  const events = await sentEvents(page);
  // Without any recorded events the value is undefined, which fails the check instead of passing
  // it.
  expect(events?.filter(({ name }) => name === 'user:code_exam_booked')).toHaveLength(1);
  // The choice kept for the way to the shop has to be gone after the booking, or a later visit
  // could take it up again.
  expect(await stored(page)).not.toHaveProperty('101-CodeExamReservationBasket');
  await expect(booked(page)).toBeVisible();

  // The checkout lies behind this page.
  await page.goBack();
  await expect(page).toHaveURL('/code');
  await page.goto(`/${at}`);
  await expect(page).toHaveURL('/code');
  expect(await bookings(school)).toHaveLength(1);
});

test('late papers hold nobody, and a step back keeps what is typed', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at: 'convocation' });
  // A promise that the test settles by hand: requests caught by the route below wait until resolve
  // is called. The route has to be there before the booking is opened.
  const held = Promise.withResolvers<void>();
  await page.route('**/official_papers', (route) => held.promise.then(() => route.continue()));
  await button(page, 'Réserver mon examen').click();
  await chooseSlot(page);
  // The slot could be chosen while the papers were still held; only the step that needs them
  // waits.
  await expect(page.getByRole('status', { name: 'Chargement' })).toBeVisible();
  held.resolve();
  await declare(page, '123456789012');
  await button(page, 'Retour').click();
  await slots(page).last().click();
  await expect(page.getByLabel('Numéro NEPH')).toHaveValue('123456789012');
});

test('who leaves while booking cannot begin a second booking', async ({ page, school }) => {
  await school.signIn(page, 'candidat@ecole.test', { at, phone: 'android' });
  await reachRecap(page);
  const held = Promise.withResolvers<void>();
  await page.route('**/code_exams', (route) => held.promise.then(() => route.continue()));
  // Listening begins before the click, and the promise is awaited after it, so that the student
  // leaves only when the booking is really on its way.
  const sent = page.waitForRequest('**/code_exams');
  await button(page, 'Valider').click();
  await sent;
  await tapLink(page, 'convocation');
  await button(page, 'Réserver mon examen').click();
  // The flow opens at its first step, with the earlier booking still unanswered. Once that is
  // released, its success has to take over from here.
  await expect(page.getByRole('combobox', { name: 'Renseigner mon adresse' })).toBeVisible();
  held.resolve();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toMatchObject([{ status: 200 }]);
});

test('a reload while booking ends on the booked test, and sends no other', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'candidat@ecole.test', { at });
  const slot = await reachRecap(page);
  // The handler does nothing, so the first booking hangs and does not reach the school. It catches
  // one request only; later bookings pass.
  await page.route('**/code_exams', () => undefined, { times: 1 });
  const sent = page.waitForRequest('**/code_exams');
  await button(page, 'Valider').click();
  // Kept so that the same address, headers and body can be posted below, as if the first booking
  // had merely been slow.
  const request = await sent;
  await page.reload();
  await chooseSlot(page);
  await button(page, 'Retour').click();
  // Another slot is picked on purpose. The message at the end must name the first one, which is
  // the one that was booked.
  await slots(page).nth(1).click();
  await button(page, 'Valider').click();
  await button(page, 'Valider').click();
  await expect(heading(page, 'Vérification en cours')).toBeVisible();
  // Only now has the school done with the first one.
  await page.request.post(request.url(), { headers: request.headers(), data: request.postData() });
  await expect(heading(page, 'Tu as déjà un examen réservé')).toBeVisible();
  await expect(page.getByRole('status')).toContainText(slot);
  expect(await bookings(school)).toMatchObject([{ status: 200 }]);
});

test('the other window is told which test is booked, and nobody pays for a second one', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'candidat@ecole.test', { at });
  // A page of the same context shares cookies and storage with the first window, as two tabs of
  // one browser do.
  const other = await context.newPage();
  await other.goto(`/${at}`);
  // Brought to the summary before the first window books, so what it shows is out of date by the
  // time it is used.
  await reachRecap(other);
  const slot = await reachRecap(page);
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
  await button(other, 'Retour').click();
  await button(other, 'Retour').click();
  await slots(other).last().click();
  await button(other, 'Valider').click();
  await button(other, 'Valider').click();
  await expect(heading(other, 'Tu as déjà un examen réservé')).toBeVisible();
  await expect(other.getByRole('status')).toContainText(slot);
  await expectAccessible(other);
  // The second window learned of the booking without sending one of its own; even a refused
  // attempt would be counted here.
  expect(await bookings(school)).toHaveLength(1);

  // On a new device, while the list of tests does not come.
  await other.close();
  await school.rule({ path: '/api/v1/account/*/theory_tests', status: 500 });
  await school.signIn(page, 'convoque@ecole.test', { at: 'code' });
  await expect(page.getByRole('button', { name: 'Ma convocation' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Réserver mon examen' })).toBeHidden();
  await page.goto(`/${at}`);
  await expect(page).toHaveURL('/code');
});

test("the phone's Back goes through the steps, and takes no booking back", async ({
  page,
  school,
}) => {
  await school.signIn(page, 'candidat@ecole.test', { at, phone: 'android' });
  await reachRecap(page);
  // The earlier steps in reverse, one for each press of Back. Locators are looked up when used, so
  // they can be listed before their screens exist.
  for (const before of [
    page.getByLabel('Téléphone'),
    slots(page).first(),
    button(page, 'Confirmer ce centre'),
    page.getByRole('button', { name: 'Lyon Gare' }),
    page.getByRole('combobox', { name: 'Renseigner mon adresse' }),
  ]) {
    await pressBack(page);
    await expect(before).toBeVisible();
  }
  await reachRecap(page);
  // Keeps the booking open for three seconds, so that Back is pressed while the answer is still on
  // its way.
  await school.rule({ method: 'POST', path: '/api/v1/code_exams', delay: 3000 });
  await button(page, 'Valider').click();
  await expect(button(page, 'Retour')).toBeDisabled();
  await pressBack(page);
  await expect(booked(page)).toBeVisible();
  // From the confirmation one press leaves the flow altogether; the steps behind it are not walked
  // again.
  await pressBack(page);
  await expect(page).toHaveURL('/code');
  expect(await bookings(school)).toHaveLength(1);
});

test('each request may fail, and nothing is lost or made up', async ({ page, school }) => {
  // Earlier rules are ended first, so one kind of request fails at a time and the step that failed
  // before can now be passed.
  const failing = async (path: string, method = 'GET') => {
    await school.endRules();
    await school.rule({ method, path, status: 500 });
  };
  // A route and not a rule, because `failing` ends all rules at each call and would lift this one
  // too early.
  await page.route('**/official_papers', (route) => route.fulfill({ status: 500 }));
  await school.signIn(page, 'candidat@ecole.test', { at });

  await failing('/api/v3/code_exam_centers');
  await searchLyon(page);
  await expect(page.getByText("Aucun centre n'a été trouvé")).toBeVisible();
  await failing('/api/v1/code_exams/sessions');
  await page.goBack();
  await searchLyon(page);
  await expect(page.getByRole('button', { name: 'Aucune disponibilité' })).toBeDisabled();
  await page.getByRole('button', { name: 'Lyon Gare' }).click();
  await button(page, 'Confirmer ce centre').dblclick();
  // The total settles at two: the look made for the list of centres already counts, and the double
  // press must not add two more.
  await expect.poll(() => school.asked('/api/v1/code_exams/sessions')).toHaveLength(2);
  await failing('/api/v1/students/*/profile', 'PUT');
  // Click and look are repeated together until the slots appear. The short limits keep one vain
  // attempt from using up the whole time.
  await expect(async () => {
    await button(page, 'Confirmer ce centre').click({ timeout: 1000 });
    await expect(slots(page).first()).toBeVisible({ timeout: 2000 });
  }).toPass();
  await expectAccessible(page);
  await slots(page).first().click();

  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
  await page.unrouteAll();
  await button(page, 'Réessayer').click();
  await page.getByLabel('Téléphone').fill('07 11 22 33 44');
  await button(page, 'Valider').click();
  // The profile could not be saved, and the student is told that the outcome is unknown. The
  // number stays in its field, so Enter is enough to send it again below.
  await expect(page.getByText('pas encore si c’est fait')).toBeVisible();
  await school.endRules();
  await page.getByLabel('Téléphone').press('Enter');
  await expect(heading(page, 'Lyon Gare')).toBeVisible();

  await school.rule({ method: 'POST', path: '/api/v1/code_exams', drop: true });
  await button(page, 'Valider').click();
  await expect(page.getByText('Nous ne savons pas encore si ton examen')).toBeVisible();
  await school.endRules();
  // Now the school does book and only the answer is lost, unlike the dropped request before it.
  await loseAnswers(page, 'POST', '**/code_exams');
  await button(page, 'Valider').dblclick();
  await expect(booked(page)).toBeVisible();
  // Requests that were dropped have no status and are filtered out. One success must remain, in
  // spite of the double click and the lost answers.
  expect((await bookings(school)).filter(({ status }) => status)).toMatchObject([{ status: 200 }]);
});

test('a booking that a reload cut short is told on any page', async ({ page, school }) => {
  await school.signIn(page, 'candidat@ecole.test', { at });
  const slot = await reachRecap(page);
  await school.rule({ method: 'POST', path: '/api/v1/code_exams', delay: 3000 });
  await button(page, 'Valider').click();
  // Leaving before the booking has reached the school could cancel it, so its entry in the log is
  // awaited first.
  await expect.poll(() => bookings(school)).toHaveLength(1);
  await page.goto('/profil');
  await expect(page.getByText(`${slot} est bien réservé !`)).toBeVisible();
});

test('nothing that fails after a booking covers it', async ({ page, school }) => {
  await school.signIn(page, 'candidat@ecole.test', { at });
  await reachRecap(page);
  await page.route('**/code_exams', async (route) => {
    // Set just before the booking is let through, so the booking itself succeeds and the reads
    // that follow it fail.
    await school.rule({ method: 'GET', path: '/api/', status: 503 });
    await route.continue();
  });
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
  // Asked once more a second later: by then a word about the first would show.
  const failed = async () =>
    (await school.asked('/api/v1/account/*/credit_stocks')).filter(({ status }) => status === 503);
  // Waiting for the second failure makes sure that the repeated request is over before the page is
  // searched for a message.
  await expect.poll(failed).toHaveLength(2);
  // Read once, without waiting. An assertion that retries would also pass if a message appeared
  // and then went away.
  expect(await page.locator('.qrn_toaster').count()).toBe(0);
  await button(page, 'Suivant').click();
  await expect(page).toHaveURL('/code');
});

test('a slot that was taken meanwhile costs nothing, and another is booked', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'candidat@ecole.test', { at: 'convocation' });
  await button(page, 'Réserver mon examen').click();
  await reachRecap(page);
  expect(await bookings(school)).toEqual([]);
  // Between the click and the school, the slot named in the request is given away, so it was free
  // when chosen and is taken when booked. This happens once; the second attempt meets no such
  // trouble.
  await page.route(
    '**/code_exams',
    async (route) => {
      const data = { id: route.request().postDataJSON().session_id };
      await page.request.post('/control/exam-slot', { data });
      await route.continue();
    },
    { times: 1 },
  );
  await button(page, 'Valider').click();
  await expect(heading(page, 'Échec de la réservation')).toBeVisible();
  await button(page, 'Réessayer').click();
  await reachRecap(page);
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
});

test('slots are asked from tomorrow in Paris, and a swipe turns the week', async ({
  page,
  school,
}) => {
  // At this moment it is 00:30 on 5 March in Paris but still 13:30 on 4 March in Tahiti. Tomorrow
  // is thus 6 March, as date_min below expects; the phone's own date would give 5 March.
  await school.beginAt(page, '2031-03-04T23:30:00Z');
  await school.signIn(page, 'candidat@ecole.test', { at });
  await chooseSlot(page);
  await button(page, 'Retour').click();
  await expect(slots(page).first()).toHaveText(/^(08:30|09:15|1[0-7]:\d\d)$/, {
    useInnerText: true,
  });
  // The end lies eight weeks after 6 March and falls in summer time, hence the other offset. The
  // hour stays 00:3x across the change, so days are counted and not spans of 24 hours. The last
  // digits are left open because the clock runs on.
  expect((await school.asked('/api/v1/code_exams/sessions'))[0]?.query).toMatchObject({
    date_min: 'Thu Mar 06 2031 00:00:00 GMT+0100',
    date_max: expect.stringMatching(/^Thu May 01 2031 00:3\d:\d\d GMT\+0200$/),
  });
  // Hovering puts the pointer in the middle of the heading, where the drag starts. It then moves
  // in four steps, so that the page sees a movement and not a single jump.
  await heading(page, 'Mars').hover();
  await page.mouse.down();
  await page.mouse.move(120, (await heading(page, 'Mars').boundingBox())!.y, { steps: 4 });
  await page.mouse.up();
  // The swipe also moves the chosen day, here to the Monday of the following week.
  await expect(page.getByRole('button', { pressed: true })).toHaveAccessibleName('lun 10 Mars');
});

test('it is not for who is booked or too young', async ({ page, school }) => {
  await school.signIn(page, 'convoque@ecole.test', { at });
  await expect(page).toHaveURL('/code');
  // Their summons is there too.
  await page.goto('/convocation');
  await expect(page).toHaveURL('/code');
  await expect(button(page, 'Ma convocation')).toBeVisible();

  await school.signIn(page, 'quinze@ecole.test', { at });
  // This account can look at slots and pick one; the refusal comes only after that, and Back
  // returns to the slots.
  await chooseSlot(page);
  await expect(heading(page, 'Réservation impossible')).toBeVisible();
  await page.goBack();
  await expect(slots(page).first()).toBeVisible();
});
