/*
 * Tests text fields, lookups and waiting buttons at /fields, and a form inside a modal at /modals.
 * What the widgets emit appears on the page as list items that begin with the name of their
 * source, and heard() picks out those of one source. Many checks concern the moment a field loses
 * the focus, when an answer may still be on its way or a message may move the layout.
 */
import type { Page } from '@playwright/test';
import { expect, widgetTest as test } from '../kit/school';

/**
 * The anchor and the space after the name match the whole first word, so "town" finds "town 3" and
 * no longer name that starts alike.
 */
const heard = (page: Page, what: string) =>
  page.getByRole('listitem').filter({ hasText: new RegExp(`^${what} `) });

test('leaving a town field takes the only town, or empties it', async ({ page }) => {
  await page.goto('/fields');
  const town = page.getByRole('combobox', { name: 'Rechercher un code postal' });
  const cross = page.locator('#town').getByRole('button', { name: 'Effacer' });

  // Gone before the answer is there: it counts all the same, and the focus stays where it went.
  await town.pressSequentially('69003');
  await page.keyboard.press('Tab');
  await expect(town).toHaveValue('Lyon (69003)');
  await expect(town).not.toBeFocused();
  // The emitted value is the town's pc_id, its place in the sample list counted from 1; 69003 is
  // the third.
  await expect(heard(page, 'town')).toHaveText(['town 3']);

  // A field that holds a choice takes no more typing; the cross has to empty it first.
  await town.press('x');
  await expect(town).toHaveValue('Lyon (69003)');
  await cross.click();
  await expect(town).toBeFocused();
  await expect(town).toHaveValue('');

  await town.pressSequentially('Lyon');
  // Six codes of Lyon and Lyons-la-Forêt, which starts with the same letters.
  await expect(page.getByRole('option')).toHaveCount(7);
  await page.getByRole('heading', { name: 'Choix' }).click();
  await expect(town).toHaveValue('');
  // With seven candidates there is no single town to take, so leaving empties the field. Being
  // emptied is told as an empty list, not as null.
  await expect(heard(page, 'town')).toHaveText(['town 3', 'town []', 'town []']);
});

test('lists work by keyboard, also after a first choice', async ({ page }) => {
  await page.goto('/fields');
  const hours = page.getByRole('combobox', { name: "Nombre d'heures de conduite" });
  await hours.focus();
  for (const key of ['Enter', 'ArrowDown', 'ArrowDown', 'Enter']) await page.keyboard.press(key);
  await expect(hours).toHaveValue('20 heures');
  // 40 is the last entry, so ArrowUp has gone round from the top of the list to its end.
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowUp', 'Enter']) await page.keyboard.press(key);
  await expect(hours).toHaveValue('40 heures');
  await expect(heard(page, 'hours')).toHaveText(['hours 20', 'hours 40']);

  const town = page.getByRole('combobox', { name: 'Rechercher un code postal' });
  await town.fill('Paris');
  await expect(page.getByRole('option')).toHaveCount(2);
  // Two towns fit and none is highlighted, so Enter must not choose: the text stays as typed.
  await town.press('Enter');
  await expect(town).toHaveValue('Paris');
  await town.press('ArrowUp');
  await town.press('ArrowUp');
  await town.press('Enter');
  await expect(town).toHaveValue('Paris (75011)');
});

test('a waiting button sends no form, and a field tells its reason', async ({ page }) => {
  await page.goto('/fields');
  const email = page.getByRole('textbox', { name: 'Email' });
  await email.fill('lea');
  await expect(email).toHaveAccessibleDescription("Ce champ n'est pas valide");
  await email.fill('lea@exemple.fr');
  await expect(email).toHaveAccessibleDescription('');
  await page.getByRole('button', { name: 'Attendre' }).click();
  await email.press('Enter');
  await page.getByRole('button', { name: 'Attendre' }).click();
  // This count may be read before a late submission shows. The exact count of 1 after the next
  // Enter would still reveal it.
  await expect(heard(page, 'submit')).toHaveCount(0);
  await email.press('Enter');
  await expect(heard(page, 'submit')).toHaveCount(1);

  const password = page.getByRole('textbox', { name: 'Mot de passe' });
  // Five characters, one short of the minimum of six.
  await password.fill('court');
  await page.getByRole('button', { name: 'Afficher le mot de passe' }).click();
  await expect(password).toHaveAttribute('type', 'text');
  await expect(password).toHaveAccessibleDescription('Doit contenir au moins 6 caractères');
});

test('the click that leaves a wrong field is not lost', async ({ page }) => {
  await page.goto('/fields');
  await page.getByLabel('Email').focus();
  // Pressing takes the focus from the empty field, and its message may then push the button down.
  // Holding for 150 ms leaves time for that between press and release, when a button that moved
  // away would get no click.
  await page.getByRole('button', { name: 'Attendre' }).click({ delay: 150 });
  await expect(page.getByText('Ce champ est obligatoire')).toBeVisible();
  await expect(page.locator('form [aria-busy]')).toBeVisible();
});

test('in a modal, fields start at the left, keep apart and show their whole list', async ({
  page,
}) => {
  await page.goto('/modals');
  await page.getByRole('button', { name: 'formulaire' }).click();
  const dialog = page.getByRole('dialog');
  // Soft checks let the test go on after a failure, so one run reports the name, the alignment and
  // the gap together.
  await expect.soft(dialog).toHaveAccessibleName('Ton permis');
  await expect.soft(dialog.getByText('Numéro')).toHaveCSS('text-align', 'start');
  const above = (await dialog.getByRole('heading').boundingBox())!;
  const below = (await dialog.getByText('Il est écrit').boundingBox())!;
  // The gap runs from the heading's lower edge to the text's top: with a heading at 100 that is 30
  // high, the text must start at 146.
  expect.soft(below.y - above.y - above.height).toBe(16);
  await dialog.getByRole('combobox').click();
  // A ratio of 1 asks for the whole last option, which fails if the modal cuts the list off.
  await expect(dialog.getByRole('option').last()).toBeInViewport({ ratio: 1 });
});
