import { moveClock } from '../kit/device';
import {
  BOOKING as at,
  booked,
  bookings,
  reachCheckout,
  reachFee,
  reachRecap,
} from '../kit/exam-steps';
import { button, heading, pay } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

test.use({ viewport: { width: 375, height: 812 }, timezoneId: 'Pacific/Tahiti' });

test('a payment that comes late is waited for, over a reload too', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await button(page, 'Payer').click();
  await school.rule({ path: '/api/v1/account/*/credit_stocks', body: { data: {} } });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await expect(page.getByText('réservé dès réception de ton paiement')).toBeVisible();
  await expect(page.getByText('Frais d’inscription')).toBeHidden();
  await page.clock.install();
  await page.reload();
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await page.clock.runFor(70_000);
  await expect(heading(page, 'Paiement pas encore reçu')).toBeVisible();
  await expectAccessible(page);
  await school.endRules();
  await button(page, 'Vérifier à nouveau').click();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toMatchObject([{ status: 200 }]);
  expect(await school.asked('/boutique/paiement')).toHaveLength(2);
});

test('the fee for one slot books no other, whichever window looks first', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachFee(page);
  const other = await context.newPage();
  await other.goto(`/${at}`);
  await reachRecap(other);
  await button(page, 'Valider et payer').click();
  await expect(button(page, 'Payer')).toBeVisible();
  await button(other, 'Valider et payer').click();
  await expect(heading(other, 'Vérification de ton paiement')).toBeVisible();
  await button(page, 'Payer').click();
  await button(other, 'Valider').click();
  await expect(booked(other)).toBeVisible();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(page)).toBeVisible();
  await expect(page.getByRole('status')).toContainText('(Lyon Gare)');
  expect(await bookings(school)).toHaveLength(1);
  expect(await school.asked('/boutique/paiement')).toHaveLength(2);
});

test('who has paid finds the slot booked, though another window saw the payment first', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  const other = await context.newPage();
  await other.goto(`/${at}`);
  await expect(heading(other, 'Vérification de ton paiement')).toBeVisible();
  await button(page, 'Payer').click();
  await expect(button(other, 'Valider')).toBeVisible();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toHaveLength(1);
});

test('credits that did not come are not “none”', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/account/*/credit_stocks', status: 500 });
  await school.signIn(page, 'candidat@ecole.test', { at });
  await reachRecap(page);
  await expect(page.getByText('Frais d’inscription')).toBeHidden();
  await button(page, 'Valider').click();
  await expect(page.getByText('Une erreur est survenue, réessaie plus tard.')).toBeVisible();
  await school.endRules();
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
  expect(await school.asked('/boutique/paiement')).toEqual([]);
});

test('a choice is not booked after ten minutes', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await button(page, 'Payer').click();
  await moveClock(page, 601_000);
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Réserver mon examen')).toBeVisible();
  expect(await bookings(school)).toEqual([]);
});

for (const phone of ['android', 'ios'] as const) {
  test(`on ${phone} the end of the checkout books, once`, async ({ page, school }) => {
    await school.signIn(page, 'nouveau@ecole.test', { at, phone });
    await reachCheckout(page);
    const shop = page.frameLocator('iframe');
    await pay(page);
    await shop.getByRole('link', { name: 'Continuer' }).press('Enter');
    await expect(booked(page)).toBeVisible();
    await button(page, 'Suivant').click();
    await expect(page).toHaveURL('/code');
    expect(await bookings(school)).toHaveLength(1);
    const shown = await school.asked('/boutique/paiement');
    expect(shown[0]?.query).toMatchObject({ device_and_path: `${phone}:${at}` });
  });
}
