import type { Page } from '@playwright/test';
import { button, buttonWith, heading, pay } from '../kit/find';
import { checkout, liveAt, PHONE, question } from '../kit/funnel-steps';
import { expect, expectAccessible, test } from '../kit/school';

const PACK = 'tunnelpaiementv2/BVM/big_pack/1/false';
const HOURS = 'tunnelpaiementv2/BVM/hour_pack/10/true';
const NO_FORMULA = "Tu n'as pas encore choisi de formule";
const checking = (page: Page) => heading(page, 'Vérification de ton paiement');
const entry = (page: Page, name: string) => page.locator('purchase-entry', { hasText: name });

test.use({ viewport: PHONE, reducedMotion: 'reduce' });

async function toRecap(page: Page): Promise<void> {
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  await button(page, 'Non').click();
}

test('a licence pack is sold once, in two tabs and in both funnels', async ({
  page,
  school,
  context,
}) => {
  await school.delayPayments();
  await school.signIn(page, 'code@ecole.test', { at: PACK });
  const tab = await context.newPage();
  await tab.goto(`/${PACK}`);
  await toRecap(tab);
  await toRecap(page);
  await button(page, 'Procéder au paiement').click();
  await checkout(page);
  await button(page, 'Payer').click();
  await button(tab, 'Procéder au paiement').click();
  await expect(checking(tab)).toBeVisible();
  await expectAccessible(tab);

  await page.goto('/tunnel-paiement/BVM/big_pack');
  await expect(checking(page)).toBeVisible();
  await button(page, 'Fermer').click();
  await expect(page).toHaveURL(/\/achats$/);
  await expect(checking(page)).toBeVisible();
  await school.countPayments();
  await expect(entry(page, 'Vadi Zidera')).toBeVisible({ timeout: 15_000 });
  await expect(checking(page)).toBeHidden();
  // The other tab is led to it.
  await expect(entry(tab, 'Vadi Zidera')).toBeVisible({ timeout: 15_000 });

  await page.goto('/tunnel-paiement/BVM/big_pack');
  await button(page, 'Acheter des heures').click();
  await expect(page).toHaveURL(/\/offres$/);
});

test('a theory pack that was just paid is not denied, nor sold on another device', async ({
  page,
  school,
  browser,
}) => {
  const other = await browser.newPage({ baseURL: school.address });
  await school.signIn(other, 'retour@ecole.test', { at: 'offres' });
  await school.signIn(page, 'retour@ecole.test', { at: 'offres' });
  await school.delayPayments();
  const premium = (it: Page) => buttonWith(it, /^Pack Code Premium/);
  await premium(page).click();
  await button(page, 'Payer').waitFor();
  await page.goBack();
  await button(page, 'Je n’ai pas payé').click();
  await premium(page).click();
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(checking(page)).toBeVisible();
  await school.countPayments();
  await expect(entry(page, 'Pack Code Premium')).toBeVisible({ timeout: 15_000 });

  await premium(other).click();
  await expect(other.getByText('Tu as déjà ce pack')).toBeVisible();
  await expect(entry(other, 'Pack Code Premium')).toBeVisible();
  await other.close();
});

async function buyHours(page: Page): Promise<void> {
  await toRecap(page);
  await button(page, 'Procéder au paiement').click();
  // The driving home comes to lie beneath the checkout.
  await expect(page).toHaveURL(/\/conduite$/);
  await pay(page);
  await page.frameLocator('iframe').getByRole('link', { name: 'Continuer' }).press('Enter');
  await expect(checking(page)).toBeVisible();
}

for (const phone of ['android', 'ios'] as const) {
  test(`the first purchase is awaited on ${phone}, and hours are sold again at once`, async ({
    page,
    school,
  }) => {
    await school.delayPayments();
    await school.signIn(page, 'nouveau@ecole.test', { at: HOURS, phone });
    await buyHours(page);
    await expect(heading(page, NO_FORMULA)).toBeHidden();
    await page.goto(`/${HOURS}`);
    await buyHours(page);
    await page.goto('/achats');
    await school.countPayments();
    await expect(entry(page, '10 heures')).toHaveCount(2, { timeout: 15_000 });
    await expect(heading(page, 'Mes crédits')).toBeVisible();
  });
}

test('the driving home of a phone sells no pack that was just paid', async ({ page, school }) => {
  await school.delayPayments();
  await school.signIn(page, 'nouveau@ecole.test', { at: PACK, phone: 'android' });
  await toRecap(page);
  await button(page, 'Procéder au paiement').click();
  await expect(page).toHaveURL(/\/conduite$/);
  await pay(page);
  await expect(page.frameLocator('iframe').getByText('Merci pour ton achat')).toBeVisible();
  await button(page, 'Fermer').click();
  await expect(checking(page)).toBeVisible();
  await expect(buttonWith(page, 'Découvrir le Vadi Zidera')).toBeHidden();
  await school.countPayments();
  await expect(page.getByText('17 crédits restants')).toBeVisible({ timeout: 15_000 });
  await expect(checking(page)).toBeHidden();
});
