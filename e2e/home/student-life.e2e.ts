/*
 * Follows students through weeks of their training and checks after each event what the tabs say
 * and no longer say. Life holds the one clock that school and page share; events enter through the
 * school's office or through real steps in the page, and tabsSay then visits the tabs. One long
 * test tells a whole career, where each chapter builds on the purchases and bookings before it.
 * The shorter ones change a single thing while the application lies open.
 */
import type { Page } from '@playwright/test';
import { booked, bookings, toPoint, toRecap, toSlots } from '../kit/booking-steps';
import { letPass, worksByItself } from '../kit/device';
import { button, buttonWith, heading } from '../kit/find';
import { cards as lessonCards, HOUR, MINUTE } from '../kit/lesson-steps';
import { DOT, declare } from '../kit/papers';
import { expect, pageShown, type School, test } from '../kit/school';
import { signUp } from '../kit/sign-in';

const EMAIL = 'eloise@ecole.test';
const DAY = 24 * HOUR;
/** As the bar names them: only who has bought something has the first. */
const TABS = {
  dashboard: 'Accueil',
  code: 'Code',
  conduite: /^(Conduite|Permis)$/,
  offres: 'Offres',
  profil: 'Profil',
} as const;
const PACK_CODE = '1';
const THEORY_TEST = '3';
const LICENCE_PACK = '210';

/**
 * The keys double as the last part of the tabs' addresses, which openTab relies on.
 */
type Tab = keyof typeof TABS;
type Texts = Partial<Record<Tab, readonly (string | RegExp)[]>>;

/** One student in one open application: the clock only moves on. */
class Life {
  /**
   * Milliseconds at which school and page both stand. Only until moves it on, so a time passed to
   * the school by another way would set the two apart.
   */
  #now: number;

  constructor(
    readonly page: Page,
    readonly school: School,
    begin: string | number = Date.now(),
  ) {
    this.#now = new Date(begin).getTime();
  }

  /**
   * Comes before the first page is opened, so that the application starts on the story's day.
   */
  async begin(): Promise<void> {
    await this.school.beginAt(this.page, new Date(this.#now).toISOString());
    // No lesson is to be rated: that question would lie over every tab.
    await this.school.rule({ path: '/api/v1/account/*/lessons/?rated=', body: { data: [] } });
  }

  /**
   * Moves the school first and the page second, so that whatever the page asks for on waking is
   * answered for the new time. Times must not lie before the present one.
   */
  async until(time: number, { wakes } = { wakes: true }): Promise<void> {
    await this.school.now(new Date(time).toISOString());
    // A jump of an hour or more makes the application load again: a day is waited for, ten minutes
    // are not. Waiting for a load that doesn't come would hang the test.
    const beginsAnew = wakes && time - this.#now >= HOUR;
    // The wait begins before the clock moves, or a quick load would be missed.
    const begun = beginsAnew ? this.page.waitForEvent('load') : null;
    await letPass(this.page, time - this.#now, { wakes });
    this.#now = time;
    await begun;
    if (begun) await pageShown(this.page);
  }

  later(time: number): Promise<void> {
    return this.until(this.#now + time);
  }

  /** Some minutes later. */
  async tabsSay(says: Texts, hides: Texts = {}): Promise<void> {
    await this.until(this.#now + 10 * MINUTE, { wakes: false });
    // The merged object serves for its keys alone: a tab that stands in both lists is opened once.
    for (const tab of Object.keys({ ...says, ...hides }) as Tab[]) {
      await openTab(this.page, tab);
      const main = this.page.getByRole('main');
      for (const text of says[tab] ?? []) await expect.soft(main, tab).toContainText(text);
      for (const text of hides[tab] ?? []) await expect.soft(main, tab).not.toContainText(text);
    }
  }

  /**
   * The order is spread last, so an email in it would replace the usual one.
   */
  did(what: string, order: object = {}): Promise<unknown> {
    return this.school.office(what, { email: EMAIL, ...order });
  }
}

async function openTab(page: Page, tab: Tab): Promise<void> {
  await page.getByRole('navigation').getByRole('link', { name: TABS[tab], exact: true }).click();
  await expect(page).toHaveURL(new RegExp(`/${tab}$`));
}

/** Sends the registration certificate. */
async function sendCertificate(page: Page): Promise<void> {
  await openTab(page, 'profil');
  await page.getByRole('link', { name: 'Mes documents' }).click();
  await buttonWith(page, 'Je renseigne mon NEPH').click();
  await declare(page, '123456789012');
  await page.getByLabel('Sexe').selectOption({ label: 'Femme' });
  await page.getByLabel('Catégorie de permis').first().selectOption({ label: 'Permis B' });
  await button(page, 'Envoyer').first().click();
  await expect(page.getByText(/^Validé le/)).toBeVisible();
}

/** Gives the time of the test, which the slot's id tells. */
async function bookTheoryTest({ page, school }: Life): Promise<number> {
  await openTab(page, 'code');
  await buttonWith(page, BOOK_TEST).click();
  await page.getByRole('combobox', { name: 'Renseigner mon adresse' }).fill('Lyon');
  await page.keyboard.press('Enter');
  await buttonWith(page, 'Lyon Gare').click();
  await button(page, 'Confirmer ce centre').click();
  await button(page, /^\d\d:\d\d$/)
    .first()
    .click();
  // This step and the next both have a button "Valider". Waiting for something that belongs to the
  // step keeps a click from landing on the wrong one.
  await expect(page.getByLabel('Téléphone')).toBeVisible();
  await button(page, 'Valider').click();
  await expect(heading(page, 'Lyon Gare')).toBeVisible();
  await button(page, 'Valider').click();
  await expect(heading(page, 'Ton examen est réservé')).toBeVisible();
  // The last request counts, because the story books the test twice.
  const { body } = (await school.asked('/api/v1/code_exams')).at(-1)!;
  const [, day, time] = (body as { session_id: string }).session_id.split('_');
  // An id whose last part is 8h30 gives 8:30, then 08:30 by padding to five characters, as the
  // date format demands. With the fixed offset that is 07:30 in UTC.
  return Date.parse(`${day}T${time!.replace('h', ':').padStart(5, '0')}+01:00`);
}

/** Gives its start. */
async function bookLesson({ page, school }: Life): Promise<number> {
  await openTab(page, 'conduite');
  await buttonWith(page, 'Réserver une leçon').click();
  // Asked of the school's record before booking: with no booking so far, one more step has to be
  // confirmed.
  const isFirst = !(await bookings(school)).length;
  if (isFirst) await button(page, 'Réserver ma leçon').click();
  await toPoint(page);
  await toSlots(page, 'Léa');
  await toRecap(page);
  await button(page, 'Valider ma leçon').click();
  await button(booked(page), 'Retour à l’accueil').click();
  // Read from the request that was sent, so the story goes on from the time that was really
  // booked.
  const { body } = (await bookings(school)).at(-1)!;
  return Date.parse((body as { starts_at: string }).starts_at);
}

async function reportAbsence(page: Page): Promise<void> {
  await openTab(page, 'conduite');
  await buttonWith(page, 'Voir mes leçons').click();
  // The click needs a single match, so it also demands that just one lesson is listed.
  await lessonCards(page).getByRole('button').click();
  await button(page, 'Enseignant absent').click();
  await button(page, "Signaler l'absence").click();
  const proof = { name: 'appels.png', mimeType: 'image/png', buffer: DOT };
  await page.getByLabel('Ajouter une image').setInputFiles(proof);
  await button(page, 'Confirmer l’absence').click();
  await button(page, 'Voir mes leçons').click();
  await expect(lessonCards(page)).toContainText('Absence signalée');
}

/**
 * These texts are expected in one chapter and forbidden in another. Sharing them keeps a changed
 * wording from making the "no longer there" checks pass for nothing.
 */
const BOOK_TEST = 'Réserver mon examen';
const PROOF = 'Charger mon justificatif de code';
const SOLD_TEST = 'Ta place à l’examen';
const PRAISE = 'Tu aurais obtenu ton code';
const SUMMONS = /ma convocation/i;

test.use({ actionTimeout: 30_000 });

test('from the first visit to the licence, every tab is true on every day', async ({
  page,
  school,
}) => {
  test.setTimeout(400_000);
  // A fixed day makes weekdays and free slots the same at each run.
  const life = new Life(page, school, '2031-03-04T07:00:00Z');
  await life.begin();
  await page.goto('/code');
  await pageShown(page);
  await life.tabsSay({ code: ['Crée gratuitement ton compte'] });

  await page.getByRole('navigation').getByRole('link', { name: 'Profil' }).click();
  await button(page, 'Créer un compte gratuit').click();
  await signUp(page, EMAIL);
  await button(page, 'Commencer le code').click();
  await life.tabsSay({ profil: ['Éloïse'] }, { code: ['Crée gratuitement ton compte'] });

  await life.did('purchase', { id: PACK_CODE });
  // One serie a day. The praise must speak of the last 2: 36 and 37 count, while the 30 ends the
  // run and shuts out the 38 before it.
  for (const [id, right] of [
    ['1', 38],
    ['2', 30],
    ['3', 36],
    ['4', 37],
  ] as const) {
    await life.later(DAY);
    await life.did('series', { id, right });
  }
  await life.tabsSay({ dashboard: [`${PRAISE} à tes 2 derniers`] });

  await sendCertificate(page);
  await life.did('purchase', { id: THEORY_TEST });
  // An hour after the test begins there is no result yet, so the summons still stands and no new
  // booking is offered.
  await life.until((await bookTheoryTest(life)) + HOUR);
  await life.tabsSay(
    { dashboard: [SUMMONS], code: [SUMMONS] },
    { dashboard: [BOOK_TEST], code: [BOOK_TEST], offres: [SOLD_TEST] },
  );

  await life.did('theory-test', { result: 'failed' });
  await life.later(DAY);
  await life.tabsSay(
    { dashboard: [BOOK_TEST], code: ['Mes résultats', BOOK_TEST], offres: [SOLD_TEST] },
    { dashboard: [SUMMONS, PRAISE], code: [SUMMONS] },
  );

  await life.did('purchase', { id: THEORY_TEST });
  // No result is reported this time. A day later the tabs must treat the theory as done: lessons
  // are offered, and neither a new test nor a proof is asked for.
  await life.until((await bookTheoryTest(life)) + DAY);
  await life.tabsSay(
    { dashboard: ['Réserver 1 leçon'], code: ['Mes résultats'] },
    {
      dashboard: [BOOK_TEST, PRAISE, PROOF],
      code: [BOOK_TEST, SUMMONS, PROOF],
      offres: [SOLD_TEST],
    },
  );

  await life.did('purchase', { id: LICENCE_PACK });
  await life.tabsSay(
    { dashboard: ['Réserve ta première heure'], conduite: ['17 crédits restants'] },
    { dashboard: [PROOF], code: [PROOF], conduite: ['Voir mes leçons'] },
  );

  const first = await bookLesson(life);
  await life.tabsSay({ dashboard: ['Ta prochaine leçon'], conduite: ['Voir mes leçons'] });
  // A day after its start the lesson is over: it must leave the "next lesson" card and count among
  // the hours driven.
  await life.until(first + DAY);
  const driven = { dashboard: [/réalisé \dh de conduite/], conduite: [/\d heures? réalisée/] };
  await life.tabsSay(driven, { dashboard: ['Ta prochaine leçon'] });

  // Twenty minutes after the start, when the instructor's absence can be reported. The hours of
  // the first lesson must remain.
  await life.until((await bookLesson(life)) + 20 * MINUTE);
  await reportAbsence(page);
  await life.tabsSay(driven);

  await life.did('driving-exam', { days: 30 });
  const confirmed = 'Examen confirmé';
  await life.tabsSay({
    dashboard: ['Ton examen de la conduite est prévu', confirmed],
    conduite: [confirmed],
  });
  // The exam was set 30 days ahead, so 31 days bring it into the past without a result. Four more
  // days, again without one, must turn the waiting into a finished exam.
  await life.later(31 * DAY);
  const awaited = 'En attente de résultat';
  await life.tabsSay(
    { dashboard: [awaited], conduite: [awaited] },
    { dashboard: ['Ton examen de la conduite est prévu'] },
  );
  await life.later(4 * DAY);
  await life.tabsSay(
    { dashboard: ['Examen terminé'], conduite: ['Examen terminé'] },
    { dashboard: ['Découvrir nos offres', 'Créditer mon compte', /à l'idée de passer le permis/] },
  );
});

interface Change {
  at?: Tab;
  /** What the student's life brings while the application lies open. */
  school: (did: (what: string, order?: object) => Promise<unknown>) => Promise<unknown>;
  /**
   * Milliseconds to let pass after the change. Without it, only the ten minutes of tabsSay go by,
   * too few for a new load.
   */
  later?: number;
  says: Texts;
  hides?: Texts;
}

/**
 * The key completes the title of a test. The account is chosen for the state it starts in, and the
 * change is what happens to it behind the application's back.
 */
const changes: Record<string, [email: string, Change]> = {
  'a failed theory test': [
    'convoque@ecole.test',
    {
      at: 'conduite',
      school: (did) => did('theory-test', { result: 'failed' }),
      says: { code: [BOOK_TEST] },
      hides: { code: [SUMMONS] },
    },
  ],
  'a theory test that was missed': [
    'convoque@ecole.test',
    {
      at: 'conduite',
      school: (did) => did('theory-test', { result: 'missed' }),
      later: 8 * DAY,
      says: { code: [BOOK_TEST], offres: [SOLD_TEST] },
      hides: { code: [SUMMONS] },
    },
  ],
  'a driving exam that was passed': [
    'examen-resultat@ecole.test',
    {
      // Nothing happens at the school: the four days alone must change what the dashboard says.
      school: async () => undefined,
      later: 4 * DAY,
      says: { dashboard: ['Examen terminé'] },
      hides: { dashboard: ['Créditer mon compte'] },
    },
  ],
  'a place at the driving exam that lacks credits': [
    'conduite@ecole.test',
    { school: (did) => did('driving-exam'), says: { dashboard: [/crédit\(s\) manquant/] } },
  ],
  'a pack that was paid on another device': [
    'code@ecole.test',
    {
      school: (did) => did('purchase', { id: LICENCE_PACK }),
      says: { conduite: ['Ma route vers le permis'] },
      hides: { conduite: ['La meilleure formation'] },
    },
  ],
};

for (const [name, [email, change]] of Object.entries(changes)) {
  test(`the next tab of an application that lies open knows of ${name}`, async ({
    page,
    school,
  }) => {
    const { at = 'code', later, says, hides } = change;
    const life = new Life(page, school);
    await life.begin();
    await school.signIn(page, email, { at });
    // Adds the account's email, so that the entries of the table need not repeat it.
    await change.school((what, order) => school.office(what, { email, ...order }));
    if (later) await life.later(later);
    await life.tabsSay(says, hides);
  });
}

test('a tab tells what is new though the network comes after the student', async ({
  page,
  school,
  context,
}) => {
  const life = new Life(page, school);
  await life.begin();
  await school.signIn(page, 'convoque@ecole.test', { at: 'code' });
  await expect(page.getByRole('main')).toContainText(SUMMONS);
  await worksByItself(page);
  // Reported while the page still shows the summons and before the network goes, so the page can
  // learn of it only by asking again.
  await school.office('theory-test', { email: 'convoque@ecole.test', result: 'failed' });
  await context.setOffline(true);
  // Under an hour, so no load is waited for, which could not succeed offline.
  await life.later(10 * MINUTE);
  // Real time, not the moved clock: it lets what the application tries on its own fail before the
  // network returns.
  await page.waitForTimeout(1500);
  await context.setOffline(false);
  // No tab is opened and nothing is clicked after the network is back; the open page has to change
  // by itself.
  await expect(page.getByRole('main')).toContainText(BOOK_TEST);
  await expect(page.getByRole('main')).not.toContainText(SUMMONS);
});
