/*
 * Tests the form, file fields, sheet and question at /forms, loading the page anew before each
 * test. Besides what is visible, held() fetches the form's values from the page, so the content of
 * chosen files can be checked. Files are made in memory with exact sizes. The later tests drag the
 * sheet with the mouse and use Escape on stacked layers, where the order of opening decides what
 * closes.
 */
import type { Page } from '@playwright/test';
import type { ChosenFile } from '../../src/app/ui/file-field/chosen-file';
import { button } from '../kit/find';
import { expect, widgetTest as test } from '../kit/school';

interface Held {
  hours: number | null;
  sworn: boolean;
  proof: ChosenFile[];
  proofs: ChosenFile[];
}
/**
 * Calls a global function that the widget page installs. The result is a serialised copy, so it
 * must be fetched again after a change.
 */
const held = (page: Page) => page.evaluate<Held>('held()');
/**
 * Filled with the letter a, so the content is predictable: three bytes encode to YWFh in base64.
 * It is a PDF by name and type, not by content.
 */
const pdf = (name: string, bytes: number) => ({
  name,
  mimeType: 'application/pdf',
  buffer: Buffer.alloc(bytes, 'a'),
});

test.beforeEach(({ page }) => page.goto('/forms'));

test('a form takes a choice, a file and a tick', async ({ page }) => {
  await page.getByRole('combobox', { name: "Nombre d'heures" }).click();
  // Opening the list is not yet leaving the field, so no message may show.
  await expect(page.getByText('Ce champ est obligatoire')).toBeHidden();
  await page.getByRole('option', { name: '10 h' }).first().click();
  // Starts to listen before the click, without awaiting: awaited here it would block the click,
  // and started afterwards it could miss the event.
  const chooser = page.waitForEvent('filechooser');
  await page.locator('file-field', { hasText: 'Importer un document' }).click();
  await (await chooser).setFiles(pdf('code.pdf', 3));
  await expect(button(page, 'Envoyer')).toBeDisabled();
  await page.getByText('atteste sur').click();
  await expect(button(page, 'Envoyer')).toBeEnabled();
  expect(await held(page)).toMatchObject({
    hours: 10,
    sworn: true,
    proof: [{ name: 'code.pdf', data: 'data:application/pdf;base64,YWFh' }],
  });

  await button(page, 'Retirer code.pdf').click();
  await expect(page.getByText('Ce champ est obligatoire')).toBeVisible();
  await expect(button(page, 'Envoyer')).toBeDisabled();
});

test('several files: too large ones are marked, other kinds refused', async ({ page }) => {
  const field = page.getByLabel('Ajouter une image');
  const limit = page.getByText('Le fichier dépasse la limite autorisée de 10Mo.');
  // One byte decides: 10,000,000 still fits and 10,000,001 does not, so the limit counts decimal
  // megabytes.
  await field.setInputFiles([pdf('juste.pdf', 10_000_000), pdf('lourd.pdf', 10_000_001)]);
  await expect(limit).toBeVisible();
  await button(page, 'Retirer lourd.pdf').click();
  await expect(limit).toBeHidden();
  // One pick with a good and a bad file: the text file is refused alone, and b.pdf joins the file
  // kept from before.
  await field.setInputFiles([{ ...pdf('mot.txt', 3), mimeType: 'text/plain' }, pdf('b.pdf', 3)]);
  await expect(page.getByText('Choisis une image JPEG ou PNG, ou un PDF.')).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveText(['juste.pdf', 'b.pdf']);
});

test('a large photo is made smaller, and then fits', async ({ page }) => {
  await page.getByLabel('Ajouter une image').evaluate(async (field: HTMLInputElement) => {
    const canvas = new OffscreenCanvas(3000, 1500);
    const noise = new ImageData(3000, 1500);
    // Each fourth byte is the opacity, kept at 255; the others are random. Noise hardly
    // compresses, so 3000 × 1500 × 3 bytes give a PNG of about 13.5 MB.
    noise.data.forEach((_, i) => (noise.data[i] = i % 4 === 3 ? 255 : Math.random() * 256));
    canvas.getContext('2d')!.putImageData(noise, 0, 0);
    const photo = new File([await canvas.convertToBlob()], 'photo.png', { type: 'image/png' });
    // If the picture were already within the limit, the test would no longer show that shrinking
    // makes it fit.
    if (photo.size <= 10_000_000) throw new Error('The photo fits as it is');
    const chosen = new DataTransfer();
    chosen.items.add(photo);
    field.files = chosen.files;
    // Setting files from a script fires no event, so the field has to be told by hand.
    field.dispatchEvent(new Event('change'));
  });
  await expect(page.getByRole('listitem')).toHaveText(['photo.png']);
  const size = await page.evaluate(
    async (data) => {
      const picture = Object.assign(new Image(), { src: data });
      await picture.decode();
      return [data.slice(0, 15), picture.width, picture.height];
    },
    (await held(page)).proofs[0]!.data,
  );
  // The first 15 characters of the data show that the PNG became a JPEG. Both sides shrink by 0.8,
  // which keeps the 2:1 shape.
  expect(size).toEqual(['data:image/jpeg', 2400, 1200]);
});

test('a sheet rests at its stops, closes when pulled down, and is a dialog when wide', async ({
  page,
}) => {
  const sheet = page.getByRole('dialog', { name: 'En savoir plus' });
  // Turns a share of the 812 px high window into the sheet's top edge: 0.7 gives 243.6 and 1 gives
  // 0. Polling waits for the movement to end, to within half a pixel.
  const restsAt = (part: number) =>
    expect.poll(async () => (await sheet.boundingBox())?.y).toBeCloseTo(812 * (1 - part), 0);
  const pull = async (to: number) => {
    await sheet.hover({ position: { x: 180, y: 12 } });
    await page.mouse.down();
    await page.mouse.move(180, to, { steps: 4 });
    // The last move is sideways, so the pull ends without vertical speed and the release isn't a
    // throw.
    await page.mouse.move(181, to);
    await page.mouse.up();
  };
  await button(page, 'paliers').click();
  await restsAt(0.7);
  await pull(60);
  await restsAt(1);
  // Held 12 px below its edge, the sheet is let go with its top near 458, closer to the stop at
  // 487.2 than to the one at 243.6.
  await pull(470);
  await restsAt(0.4);
  await pull(760);
  await expect(sheet).toBeHidden();

  await button(page, 'paliers').click();
  await page.setViewportSize({ width: 768, height: 812 });
  // Centred: 84 px on either side of 600 make up 768.
  await expect.poll(() => sheet.boundingBox()).toMatchObject({ x: 84, width: 600 });
});

test('Escape closes only what lies on top, and nothing while an answer is awaited', async ({
  page,
}) => {
  const sheet = page.getByRole('dialog', { name: 'En savoir plus' });
  const question = page.getByRole('dialog', { name: 'Supprimer ce document ?', exact: true });
  await button(page, 'feuille').click();
  await sheet.getByRole('combobox').click();
  await expect(sheet.getByRole('option').first()).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, 'Supprimer').click();
  await expect(question).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();

  await button(page, 'Supprimer').click();
  await button(page, 'Confirmer').click();
  await expect(button(page, 'Annuler')).toBeDisabled();
  await page.keyboard.press('Escape');
  // A dialog that is closing may still be visible, so its class is checked as well.
  await expect(question).not.toHaveClass(/close/);
  await expect(sheet).toBeVisible();
});
