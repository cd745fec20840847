/*
 * Drives the documents page as a student on a narrow screen: papers are typed or picked as files,
 * sent, refused, corrected and deleted. Each test signs in with an account whose papers suit its
 * story, then bends the school's answers with rules or page routes before the click that needs
 * them. Results are read twice, on the page and in the school's log of requests, because a message
 * alone cannot show that something was sent once or not at all. Rules last until they are ended or
 * used up, so a test that goes on to a success has to lift them first.
 */
import type { Page } from '@playwright/test';
import { tapLink } from '../kit/device';
import { button } from '../kit/find';
import { loseAnswers } from '../kit/network';
import { declare } from '../kit/papers';
import { expect, expectAccessible, type School, test } from '../kit/school';

/**
 * The star stands for the student in the path. The same pattern serves to set rules and to search
 * the log.
 */
const PAPERS = '/api/v1/student/*/official_papers';
/**
 * Without exact, Playwright would accept a part of the name, in either case.
 */
const card = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
/**
 * Found by what it says, so closing a dialog through this locator also proves that the right
 * message was shown.
 */
const dialog = (page: Page, text: string) => page.getByRole('dialog').filter({ hasText: text });
/**
 * Reading, sending, changing and deleting papers share one path, so the log is narrowed by method.
 * Entries keep the order of the log, on which the list of statuses below relies.
 */
const sent = async (school: School, method = 'POST') =>
  (await school.asked(PAPERS)).filter((asked) => asked.method === method);

function pdf(name: string, bytes = 100) {
  // The PDF signature comes first and zero bytes fill the rest, so the size is the header plus
  // `bytes`. With 8e6, the header "%PDF-1.4 lourd.pdf" adds 18 and the file has 8,000,018 bytes.
  const buffer = Buffer.concat([Buffer.from(`%PDF-1.4 ${name}`), Buffer.alloc(bytes)]);
  return { name, mimeType: 'application/pdf', buffer };
}

/** A phone's photograph: noise, which no JPEG can make small. */
async function photograph(page: Page) {
  const data = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 3000, height: 2000 });
    const pixels = new ImageData(3000, 2000);
    // A second view on the same memory, which lets one write set the four channels of a pixel at
    // once.
    const dots = new Uint32Array(pixels.data.buffer);
    // On a little-endian machine the top byte is alpha, so 0xff makes each pixel opaque;
    // transparent ones would turn black in a JPEG and shrink the file. The OR gives a signed
    // number, which the unsigned array stores with the same bits.
    for (let i = 0; i < dots.length; i++) dots[i] = 0xff000000 | (Math.random() * 0xffffff);
    canvas.getContext('2d')!.putImageData(pixels, 0, 0);
    // Quality 1 keeps the file large. A data URL has its base64 content after the comma, hence the
    // second part.
    return canvas.toDataURL('image/jpeg', 1).split(',')[1]!;
  });
  return { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: Buffer.from(data, 'base64') };
}

// Martinique is four hours behind UTC. A birth date read as UTC midnight and written in local time
// would slip from 2004-02-14 to 2004-02-13, which the body expected in the first test would
// reveal.
test.use({ viewport: { width: 375, height: 812 }, timezoneId: 'America/Martinique' });

test('a certificate stays as typed through every refusal, and is sent tidy', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'documents' });
  await button(page, 'Je renseigne mon NEPH').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  const certificate = card(page, "Attestation d'inscription");
  const send = button(certificate, 'Envoyer');
  // Eleven digits, one fewer than the numbers used further down, so the form itself has to object.
  await declare(page, '12345678901');
  await certificate.getByLabel('Sexe').selectOption({ label: 'Homme' });
  await certificate.getByLabel('Catégorie de permis').selectOption({ label: 'Permis A' });
  await button(dialog(page, 'catégorie différente'), "J'ai compris").click();
  await page.getByLabel('Numéro NEPH').press('Tab');
  await expect(certificate.getByText("Ce champ n'est pas valide")).toBeVisible();
  await expect(send).toBeDisabled();
  await expectAccessible(page);

  // The first three numbers are refused by the school without any rule, each for its own reason.
  // The last two rows share one number and differ only in status: 422 blames the data, while 503
  // leaves open whether the paper was saved.
  for (const [number, rule, told] of [
    ['260169100042', null, 'enregistré sur un autre compte'],
    ['123456789002', null, 'petite erreur avec ton nom et ta date de naissance.'],
    ['123456789003', null, 'modifie la catégorie'],
    ['1234 5678 9012', { status: 422 }, 'Il semble y avoir une petite erreur.'],
    ['1234 5678 9012', { status: 503 }, 'pas encore si c’est fait'],
  ] as const) {
    if (rule) await school.rule({ method: 'POST', path: PAPERS, ...rule });
    await page.getByLabel('Numéro NEPH').fill(number);
    await send.click();
    await button(dialog(page, told), 'Fermer').click();
    await expect(page.getByRole('dialog')).toBeHidden();
    // Ended in each round, so that the 503 of the last row does not also meet the submission
    // below.
    await school.endRules();
  }

  // The refused attempts are in the log too. Their count is taken here so that the slice below
  // starts at the final submission.
  const before = (await sent(school)).length;
  // The submission takes effect although its answer is a 504. The page must still arrive at the
  // congratulations, and the double click must not leave a second POST.
  await school.rule({ method: 'POST', path: PAPERS, works: true, status: 504 });
  await send.dblclick();
  await expect(dialog(page, 'Félicitations')).toBeVisible();
  await expect(certificate).toContainText(/Validé le \d\d\/\d\d\/\d{4}\./);
  await expect(certificate).toContainText('SexeHomme');
  // The field still holds "1234 5678 9012" from the last round, and the spaces are gone in what is
  // sent. The list has one element, so a second POST would fail the comparison.
  expect((await sent(school)).slice(before).map(({ body }) => body)).toEqual([
    {
      type: 'Student::Documents::Neph',
      sub_data: {
        first_name: 'Zoë',
        family_name: "D'Arc",
        gender: 'm',
        dob: '2004-02-14',
        number_neph: '123456789012',
        categ_permis: 'Permis A',
      },
      assets: [],
    },
  ]);
});

test('files are checked, made smaller, and kept until the school has them', async ({
  page,
  school,
}) => {
  // Triples the time limit; drawing, encoding and shrinking six million pixels of noise takes a
  // while.
  test.slow();
  await school.signIn(page, 'cpf@ecole.test', { at: 'documents' });
  await button(page, 'Je renseigne mon NEPH').click();
  const license = card(page, 'Permis de conduire');
  const proof = card(page, 'Justificatif code de la route');
  const verso = page.getByLabel('Importer le verso');
  // Typed into another form before any file is touched, and read again in the last line, to show
  // that sending the other papers does not wipe it.
  await page.getByLabel('Premier prénom uniquement').fill('Sarah');

  await verso.setInputFiles({ name: 'a.txt', mimeType: 'text/plain', buffer: Buffer.from('a') });
  await expect(license).toContainText('Choisis une image');
  // Name and type claim a JPEG but the content is one letter, so only an attempt to read the image
  // can find it out.
  await verso.setInputFiles({ name: 'a.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('a') });
  await expect(license).toContainText('Impossible de lire ce fichier');
  await verso.setInputFiles(pdf('lourd.pdf', 8e6));
  await expect(license).toContainText('dépasse la limite');
  const photo = await photograph(page);
  // Guards the test itself: a photograph that was small from the start would pass without having
  // been made smaller. The PDF above was refused at about this size.
  expect(photo.buffer.length).toBeGreaterThan(8e6);
  await page.getByLabel('Importer le recto').setInputFiles(photo);
  await page.getByLabel('Numéro de permis').fill('15AB12345');
  await license.getByLabel('Catégorie de permis').selectOption({ label: 'Permis B' });
  await expect(license).toContainText('photo.jpg');
  // The front, the number and the category are there, but the back is still missing, since its
  // three files were refused.
  await expect(button(license, 'Envoyer')).toBeDisabled();
  await verso.setInputFiles(pdf('verso.pdf'));

  // Refuses one submission only. The next click sends the same form without picking the files
  // again, which works only if the page kept them.
  await school.rule({ method: 'POST', path: PAPERS, status: 413, times: 1 });
  await button(license, 'Envoyer').click();
  await button(dialog(page, 'pas pu enregistrer'), 'J’ai compris').click();
  await loseAnswers(page, 'POST', '**/official_papers');
  await button(license, 'Envoyer').click();
  await expect(license).toContainText('En attente de validation');
  // The school accepted the second submission, though the page lost its answer. Exactly two
  // entries show that the page did not send the paper a third time to find out.
  expect((await sent(school)).map(({ status }) => status)).toEqual([413, 200]);
  // The answers must come through again before the next paper is sent.
  await page.unrouteAll();

  await page.getByLabel('Importer un document').setInputFiles(pdf('code.pdf'));
  await page.getByLabel("Date de l'examen du code").fill('2015-05-01');
  await expect(button(proof, 'Envoyer')).toBeDisabled();
  await proof.getByRole('checkbox').check();
  await button(proof, 'Envoyer').click();
  await button(dialog(page, 'Ton code a plus de 5 ans'), 'J’ai compris').click();
  // Reckoned from the current year, so the test does not age: 1 May of last year is between eight
  // and twenty months ago, neither in the future nor near the five years of the refusal above.
  await page.getByLabel("Date de l'examen du code").fill(`${new Date().getFullYear() - 1}-05-01`);
  await button(proof, 'Envoyer').click();
  await expect(proof).toContainText('Validé le');
  await expect(page.getByLabel('Premier prénom uniquement')).toHaveValue('Sarah');
});

test('sent papers are opened, corrected and deleted', async ({ page, school }) => {
  await school.signIn(page, 'papiers@ecole.test', { at: 'documents' });
  const license = card(page, 'Permis de conduire');
  // Awaited only after the click. Were the wait begun later, the new tab could open before anyone
  // listens.
  const opened = page.context().waitForEvent('page');
  await button(license, 'Voir le recto').click();
  await expect(await opened).toHaveTitle('Permis, recto');
  await (await opened).close();

  await button(page, 'Modifier mes informations').click();
  await button(dialog(page, 'catégorie différente'), "J'ai compris").click();
  await expect(page.getByLabel('Numéro NEPH')).toBeDisabled();
  await page.getByLabel('Catégorie de permis').selectOption({ label: 'Permis B' });
  await button(page, 'Envoyer').click();
  await expect(page.getByText('Tes informations ont bien été mises à jour.')).toBeVisible();
  await expect(button(page, 'Modifier mes informations')).toBeHidden();
  // One element means one PUT. The number is sent along although its field is disabled.
  expect(await sent(school, 'PUT')).toMatchObject([
    { body: { sub_data: { number_neph: '260169100154', categ_permis: 'Permis B' } } },
  ]);

  // The paper has to survive the refused deletion, because the same button is pressed again below.
  await school.rule({ method: 'DELETE', path: PAPERS, status: 422, times: 1 });
  await button(license, 'Supprimer').click();
  await button(page, 'Oui').click();
  await button(dialog(page, 'pas pu supprimer'), 'J’ai compris').click();
  // The browser sends it again by itself, and hears that there is no such paper.
  await school.rule({ method: 'DELETE', path: PAPERS, works: true, drop: true, times: 1 });
  await button(license, 'Supprimer').click();
  await button(page, 'Oui').click();
  // Attached rather than visible, as a file input may well be hidden behind its label.
  await expect(page.getByLabel('Importer le recto')).toBeAttached();
  await expect(page.getByLabel('Numéro de permis')).toHaveCount(0);
});

test('papers that did not come are not asked for; files need hours', async ({ page, school }) => {
  // Set before signing in, because the page reads the papers as soon as it opens.
  await school.rule({ path: PAPERS, status: 500 });
  await school.signIn(page, 'code@ecole.test', { at: 'documents' });
  await expect(page.getByText('Ce contenu est indisponible pour le moment')).toBeVisible();
  await expect(page.getByText('consulte notre politique')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  await school.endRules();
  await button(page, 'Réessayer').click();
  await button(page, 'Je renseigne mon NEPH').click();
  const proof = card(page, 'Justificatif code de la route');
  await page.getByLabel('Importer un document').setInputFiles(pdf('code.pdf'));
  await page.getByLabel("Date de l'examen du code").fill('2020-05-01');
  await proof.getByRole('checkbox').check();
  await button(proof, 'Envoyer').click();
  await expect(page.locator('modal-marketing-component')).toBeVisible();
  // The modal took the place of the submission: the form was complete, yet no POST reached the
  // school.
  expect(await sent(school)).toEqual([]);
});

test('who has left the page still hears that a paper was refused', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'documents', phone: 'android' });
  await button(page, 'Je renseigne mon NEPH').click();
  await declare(page, '123456789012');
  await page.getByLabel('Sexe').selectOption({ label: 'Homme' });
  const certificate = card(page, "Attestation d'inscription");
  await certificate.getByLabel('Catégorie de permis').selectOption({ label: 'Permis B' });
  // Two seconds leave time to reach the other page before the refusal arrives.
  await school.rule({ method: 'POST', path: PAPERS, status: 422, body: {}, delay: 2000 });
  await button(certificate, 'Envoyer').click();
  await tapLink(page, 'profil');
  await expect(page).toHaveURL('/profil');
  // The dot accepts a straight or a curly apostrophe.
  await expect(page.getByText(/^Nous n.avons pas pu enregistrer/)).toBeVisible();
});
