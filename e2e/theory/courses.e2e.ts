/*
 * Reads the courses and the recap sheets, first on a phone-sized page, then on a wide one. On the
 * phone a lesson goes paragraph by paragraph and the place reached is kept, to be offered again as
 * "Reprends ta lecture"; on the desktop a lesson shows whole and leaves no such trace. The list of
 * courses comes from `COURSE`, and a phone keeps a copy in its own store to read without a
 * network. Rules of the school play the part of failing servers and of odd content.
 */
import type { Page } from '@playwright/test';
import { sentEvents, stored } from '../kit/device';
import { expect, expectAccessible, test } from '../kit/school';

const COURSE = '/api/v1/zaz_lessons';
/**
 * Ends with the id of a lesson. The desktop test cuts that off to begin at the list of the theme.
 */
const ALCOHOL = '/cours/conducteur/L%E2%80%99alcool%20%28et%20les%20autres%20produits%29/503';

/**
 * A name given as a string matches any part of the label, in upper or lower case. Several matches
 * are thus likely, and taking the first avoids an error over them; `toBeHidden` then also passes
 * when there is no match.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name }).first();

async function swipe(page: Page, direction: 'left' | 'right'): Promise<void> {
  // Left means from 320 to 50, a stroke of 270 pixels. It sinks by 5 on the way and has steps in
  // between, so that the page sees a movement and not a jump.
  const [from, to] = direction === 'left' ? [320, 50] : [50, 320];
  await page.mouse.move(from, 420);
  await page.mouse.down();
  await page.mouse.move(to, 425, { steps: 4 });
  await page.mouse.up();
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 375, height: 812 } });

  test('a student reads a theme, leaves half way, and goes on from there', async ({
    page,
    school,
  }) => {
    test.slow();
    await school.signIn(page, 'nouveau@ecole.test', { at: 'cours' });
    // Counted once the student is signed in. The same number further down shows that going through
    // lessons needs no second request for the list.
    const asked = (await school.asked(COURSE)).length;
    await button(page, 'Prendre/quitter le véhicule').click();
    await button(page, 'S’installer au volant').click();
    await expect(heading(page, '1. Le siège et l’appuie-tête')).toBeVisible();
    await expect(page.getByRole('img', { name: 'Le siège' })).toHaveAttribute('src', /medium/);
    await expectAccessible(page);
    await expect.poll(() => school.asked('/api/v1/badges/*/grant_on')).toHaveLength(1);
    await swipe(page, 'left');
    await button(page, 'Prochain cours').click();
    await expect(heading(page, '1. Le tour de la voiture')).toBeVisible();
    // The arrow key does here what the swipe did in the lesson before: it turns to the last
    // paragraph, which has the way to the next lesson.
    await page.keyboard.press('ArrowRight');
    await button(page, 'Prochain cours').click();

    await button(page, 'Arrêt ou stationnement').click();
    await button(page, 'Suivant').click();
    // Back to the first paragraph before closing, yet the reading is later resumed at "2. De quel
    // côté". What counts is the furthest paragraph reached, not the last one shown.
    await button(page, 'Précédent').click();
    await button(page, 'Fermer').click();
    await expect(heading(page, 'Avant de partir')).toBeVisible();
    expect(await school.asked(COURSE)).toHaveLength(asked);
    // The open theme has to be found again from the address alone, as a reload drops whatever the
    // page held in memory.
    await page.reload();
    await expect(heading(page, 'Avant de partir')).toBeVisible();
    await expectAccessible(page);

    await button(page, 'Retour').click();
    await expect(button(page, 'Reprends ta lecture')).toContainText('Arrêt ou stationnement');
    await expectAccessible(page);
    await button(page, 'Reprends ta lecture').click();
    await expect(heading(page, '2. De quel côté')).toBeVisible();
    await button(page, 'Suivant').click();
    await button(page, 'Prochain cours').click();
    await expect(heading(page, '1. L’immobiliser')).toBeVisible();
    await button(page, 'Suivant').click();
    await button(page, 'Suivant').click();
    await button(page, 'Prochain cours').click();
    await button(page, 'Retour').click();
    // A button counts as hidden on an empty page too, so the list must be there before the absence
    // of "Reprends ta lecture" means anything. With the theme read to its end, nothing is left to
    // resume.
    await expect(button(page, 'Signalisation')).toBeVisible();
    await expect(button(page, 'Reprends ta lecture')).toBeHidden();
  });

  test('a guest’s reading is not offered to the student who signs in, nor on a wide screen', async ({
    page,
    school,
  }) => {
    await page.goto(ALCOHOL);
    await button(page, 'Fermer').click();
    await button(page, 'Retour').click();
    await expect(button(page, 'Reprends ta lecture')).toBeVisible();
    // Only the width changes, without a reload: at 768 the offer to go on disappears although the
    // reading is still recorded.
    await page.setViewportSize({ width: 768, height: 812 });
    await expect(button(page, 'Reprends ta lecture')).toBeHidden();
    await page.setViewportSize({ width: 375, height: 812 });
    await button(page, 'En savoir plus').click();
    await expect(page).toHaveURL(/tunnelpaiementv2/);
    const clicked = (await sentEvents(page)).filter(({ name }) => name === 'item:clicked');
    // Matching against an array compares its length as well, so exactly one click may have been
    // sent.
    expect(clicked).toMatchObject([{ payload: { item: { item_location_id: 'cours_themes' } } }]);

    await school.signIn(page, 'conduite@ecole.test', { at: 'cours' });
    await expect(button(page, 'Signalisation')).toBeVisible();
    await expect(button(page, /Reprends ta lecture|En savoir plus/)).toBeHidden();
  });

  test('once a lesson was opened, the course is read without a network', async ({
    page,
    context,
    school,
  }) => {
    await page.goto(`${ALCOHOL}?phone=android`);
    await expect(heading(page, '1. Un verre')).toBeVisible();
    // The text may show before the copy is stored. Cutting off the servers earlier could leave the
    // phone with nothing to read.
    await expect.poll(() => stored(page, 'quorna-phone')).toHaveProperty('GUEST-zazLessons');
    // The application is on the phone; only the servers are out of reach.
    await school.rule({ path: '/api', drop: true });
    await school.rule({ path: '/media/courses', drop: true });
    // This load still needs the network for the application itself, so the browser goes offline
    // only afterwards.
    await page.goto('/cours');
    await expect(button(page, 'Route')).toBeVisible();
    await context.setOffline(true);
    await button(page, 'Route').click();
    await button(page, 'Les tunnels').click();
    await expect(page.getByText('retire tes lunettes de soleil')).toBeVisible();
    // Pictures were cut off with `/media/courses`: the text has to show without them and without a
    // broken image.
    await expect(page.getByRole('img', { name: 'Traverser un tunnel' })).toBeHidden();
  });

  test('a course that did not come can be asked for again', async ({ page, school }) => {
    await school.rule({ path: COURSE, status: 500 });
    await page.goto(ALCOHOL);
    await expect(heading(page, 'Ce contenu est indisponible')).toBeVisible();
    await expect(button(page, 'Retour')).toBeVisible();
    // Lifted before the button is pressed, or the new attempt would meet the same error 500.
    await school.endRules();
    await button(page, 'Réessayer').click();
    await expect(heading(page, '1. Un verre')).toBeVisible();
  });

  test('nothing in a text runs, and what is missing has a way back', async ({ page, school }) => {
    // In this literal `\\n` stands for a backslash and an n, two visible characters, which the
    // page has to turn into line breaks. The image would change the title of the document if its
    // handler ever ran.
    const text = 'règles :\\n- <b>une</b><img src=x onerror="document.title=1">\\n- deux';
    const lesson = (id: number, data: unknown[]) => ({
      id,
      attributes: {
        name: `n° ${id}`,
        theme: 'Mer',
        subtheme: "L'eau (douce)",
        paragraphs: { data },
      },
    });
    // Lesson 1 has a single paragraph and lesson 2 has none, which the addresses below rely on.
    const data = [lesson(1, [{ attributes: { title: 'un', text } }]), lesson(2, [])];
    await school.rule({ path: COURSE, status: 200, body: { data } });
    await page.goto('/cours');
    await button(page, 'Mer').click();
    await button(page, 'N° 1').click();
    await expect(page.locator('article b')).toHaveText('une');
    await expect(page.locator('article')).not.toContainText('\\n');
    await expect(page.locator('[onerror]')).toHaveCount(0);

    // In turn: a theme that does not exist, an unknown part of a real one, a lesson without
    // paragraphs, an id that is not in the list, and the second paragraph of a lesson that has
    // only one.
    for (const path of ['ciel', 'mer/sel', 'mer/x/2', 'mer/x/3', 'mer/x/1?cours=2']) {
      await page.goto(`/cours/${path}`);
      await button(page, 'Voir tous les cours').click();
      await expect(button(page, 'Mer')).toBeVisible();
    }
  });

  test('all sixteen recap sheets show whole, one after the other', async ({ page }) => {
    await page.goto('/fiches-recap');
    await button(page, 'Les panneaux').click();
    await expectAccessible(page);
    const titles = new Set<string>();
    const title = page.getByRole('heading', { level: 1 });
    // Each round reads the title once, so the round before must have waited until it changed. The
    // button's label depends on the sheet, and the last one leads out to the list.
    for (let sheet = 0; sheet < 16; sheet++) {
      const shown = (await title.textContent()) ?? '';
      titles.add(shown);
      const body = page.locator('recap-sheet');
      // No mark is left over, and every emoji is one of our drawings.
      await expect(body).not.toContainText(/[*^[\]\u20e3\p{Extended_Pictographic}]/u);
      // Keeps the images that have no width, either failed or still loading; polling gives the
      // slow ones time.
      const broken = (all: HTMLImageElement[]) => all.filter((it) => !it.naturalWidth).length;
      await expect.poll(() => body.locator('img').evaluateAll(broken)).toBe(0);
      await button(page, /^(Suivant|Conseils pratiques|Quitter)$/).click();
      await expect(title).not.toHaveText(shown);
    }
    // A set drops duplicates, so 16 means that no sheet came up twice on the way.
    expect(titles.size).toBe(16);
    await expect(heading(page, 'Thématiques')).toBeVisible();
  });

  test('a sheet folds its header, turns by swipe, and Back leads to the list', async ({ page }) => {
    await page.goto('/fiches-recap');
    await button(page, 'La vitesse').click();
    // The wheel acts where the pointer is, so it is moved over the sheet first.
    await page.mouse.move(180, 420);
    await page.mouse.wheel(0, 400);
    await expect(page.getByText('3 mins')).toBeHidden();
    await expect(heading(page, 'La vitesse')).toBeInViewport();
    // A short way up is enough to unfold the header, though the sheet is still far from its top.
    await page.mouse.wheel(0, -50);
    await expect(page.getByText('3 mins')).toBeVisible();
    await swipe(page, 'right');
    await expect(page.getByText('La forme te dit quoi faire')).toBeInViewport();
    // After turning to another sheet, one step back already reaches the list. The swipe must not
    // have added a step to the history.
    await page.goBack();
    await button(page, 'Comment savoir si').click();
    await page.getByRole('link', { name: 'statistiques' }).click();
    await expect(page).toHaveURL(/statistiques|login/);
  });
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('a lesson shows whole, at the paragraph asked for, and nothing is recorded', async ({
    page,
  }) => {
    await page.goto(ALCOHOL.replace('/503', ''));
    await button(page, 'Seul le temps l’élimine').click();
    await expect(page).toHaveURL(/503\?cours=3$/);
    // The whole lesson is on the page, so being visible would prove little. The paragraph asked
    // for has to be scrolled into view.
    await expect(heading(page, 'Seul le temps l’élimine')).toBeInViewport();
    await button(page, 'Revenir en haut').click();
    await expect(heading(page, 'Un verre en vaut un autre')).toBeInViewport();
    await page.keyboard.press('ArrowRight');
    await expectAccessible(page);
    await button(page, 'Prochain cours').click();
    await expect(heading(page, 'Drogues et médicaments')).toBeVisible();
    // The same reading on a phone would have left an entry here.
    expect((await stored(page))['GUEST-Config']).toMatchObject({ coursProgression: [] });
  });

  test('the arrow keys turn the recap sheets, and the bar leads to their list', async ({
    page,
  }) => {
    await page.goto('/fiches-recap');
    await button(page, 'Les distances').click();
    await expectAccessible(page);
    await page.keyboard.press('ArrowRight');
    await expect(heading(page, 'Les 4 règles de base')).toBeVisible();
    await expect(
      page.getByRole('navigation', { name: 'Fiches suivantes' }).getByRole('button'),
    ).toHaveCount(4);
    await button(page, 'Retour').click();
    await expect(heading(page, 'Thématiques')).toBeVisible();
    await expectAccessible(page);
  });
});
