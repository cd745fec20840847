/*
 * Drives the journey through eligibility for CPF funding in a browser: a form in an iframe,
 * documents to sign, and a page with the outcome. The helper answers the framed form; the tests
 * then follow the page, or enter the journey at a later address. Server trouble is staged with the
 * school fixture's rules, while the form's own submission is intercepted by a Playwright route.
 */
import type { Page } from '@playwright/test';
import { sentEvents } from '../kit/device';
import { heading } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

const STEP = '/api/v1/cpf_subscription/';

async function answer(page: Page, given: string): Promise<void> {
  const form = page.frameLocator('#typeform-eligibilite-cpf iframe');
  await form.getByRole('combobox').selectOption(given);
  await form.getByRole('button', { name: 'Envoyer' }).click();
}

test('from the form over the signature to the outcome', async ({ page }) => {
  await page.goto('/eligibilite-cpf/cpf-formulaire');
  await expect(page.getByText('Boîte manuelle')).toBeVisible();
  await answer(page, 'Oui');
  await expect(page.locator('[aria-current=step]')).toHaveText('Ma signature');
  await expectAccessible(page);
  const events = await sentEvents(page);
  // An array given to toMatchObject must have the same length, so a second event sent by this
  // point would fail here.
  expect(events).toMatchObject([{ name: 'page:view', payload: { page: 'eligibilite-cpf' } }]);

  await page.getByRole('button', { name: 'Accéder aux documents' }).click();
  await page.getByRole('button', { name: 'Signer les documents' }).click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Tu es éligible à notre formation CPF')).toBeVisible();
  await page.getByRole('button', { name: 'Mon compte formation' }).click();
  await expect(page).toHaveURL(/espace-prive$/);
});

test('a form that did not arrive is asked again, after three readings', async ({
  page,
  school,
}) => {
  await page.goto('/eligibilite-cpf/cpf-formulaire');
  await expect(page.locator('iframe')).toBeVisible();
  // The reply tells the parent page that the form was submitted, although the POST never got past
  // the route. So the page has to find out from its own readings that no answer arrived.
  const body = '<script>parent.postMessage({ type: "form-submit" }, "*")</script>';
  await page.route('**/to/eligibilite-cpf', (route) =>
    route.request().method() === 'POST'
      ? route.fulfill({ contentType: 'text/html', body })
      : route.continue(),
  );
  await answer(page, 'Oui');
  await expect(page.getByText("Échec de l'envoi du formulaire")).toBeVisible({ timeout: 15_000 });
  await expect(page.locator('iframe')).toHaveCount(1);
  // The three readings of the title plus one other make four; the count covers the test from its
  // first page on.
  expect(await school.asked(STEP)).toHaveLength(4);

  // With the route still in place, this second answer would be swallowed like the first.
  await page.unrouteAll();
  await answer(page, 'Non');
  await expect(heading(page, "Oh non, tu n'es pas éligible")).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('on Android the contract is signed in the browser, and the page follows', async ({
  page,
  context,
}) => {
  await page.goto('/eligibilite-cpf/cpf-contrat?phone=android');
  // The wait starts before the click, since a tab that opens before anyone listens is missed.
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Accéder aux documents' }).click();
  const browser = await opened;
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  const checking = page.getByText('Vérification en cours');
  // First only to look at something else.
  await comeBack();
  await expect(checking).toBeVisible();
  await expect(checking).toBeHidden();
  await expect(page.getByRole('alert')).toBeHidden();
  await browser.getByRole('button', { name: 'Signer les documents' }).click();
  await expect(heading(browser, 'Tes documents sont signés')).toBeVisible();
  await browser.close();
  await comeBack();
  await expect(heading(page, 'Tu es éligible à notre formation CPF')).toBeVisible();
});

test('only an unknown number is blamed on the number', async ({ page, school }) => {
  await page.goto('/eligibilite-cpf/inconnu?phone=ios');
  await expect(heading(page, "le numéro d'identification utilisateur")).toBeVisible();
  // An iPhone has no Back of its own.
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(/login$/);
  // Set after the unknown number was tried, because that case needs the server's ordinary reply.
  await school.rule({ path: STEP, status: 500 });
  await page.goto('/eligibilite-cpf/cpf-valide');
  await expect(heading(page, 'Synchronisation des montres')).toBeVisible({ timeout: 15_000 });
});
