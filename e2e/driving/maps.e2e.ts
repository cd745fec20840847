/*
 * Drives the pages that show meeting points on a map, first in a desktop window, then in a
 * phone's. Each test opens a page by its address, acts through the small finders below, and reads
 * the outcome from what is shown, from the address or from the requests sent. The `school` fixture
 * is the server's side: `rule` makes a path fail, wait or give a chosen body until `endRules`, so
 * a rule has to stand before the step that sends the request. The finders take a `Scope`, which
 * lets them work inside another site's iframe too.
 */
import type { FrameLocator, Locator, Page } from '@playwright/test';
import { sentEvents, wholeAnswer } from '../kit/device';
import { button } from '../kit/find';
import { expect, expectAccessible, pageShown, test } from '../kit/school';

/**
 * `drag` asks for a whole `Page` instead, because a `FrameLocator` has no mouse.
 */
type Scope = Page | FrameLocator;

const LYON = 'lat=45.7679&lng=4.8478';
const field = (page: Scope) => page.getByRole('combobox', { name: 'Adresse' });
/**
 * The distance at the end tells a row of the list from the pin of the same name. The name goes
 * into the pattern unescaped, so one with brackets or a plus sign would not match itself.
 */
const row = (page: Scope, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}.*km$`) });
const sheet = (page: Scope) => page.getByRole('region', { name: 'Point de rendez-vous' });
const card = (page: Scope, name: string) => page.getByRole('group', { name, exact: true });
const zoomIs = (page: Scope, zoom: number) =>
  expect(page.locator('qrn-map')).toHaveAttribute('data-zoom', String(zoom));
const site = (address: string, name: string) => address.replace('localhost', `${name}.localhost`);

async function search(page: Scope, text: string): Promise<void> {
  await field(page).fill(text);
  await field(page).press('Enter');
}

async function drag(page: Page, what: Locator, dx: number, dy: number): Promise<void> {
  // Hovering scrolls the element into view and puts the mouse on its centre, so the box is
  // measured only afterwards. With a box of 40 by 20 at (100, 300) and a `dy` of -100, the press
  // is at (120, 310) and the release at (120, 210).
  await what.hover();
  const { x, y, width, height } = (await what.boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy);
  await page.mouse.up();
}

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 800 }, hasTouch: false, isMobile: false });

  test('a visitor finds a meeting point by keyboard, also without tiles', async ({
    page,
    school,
  }) => {
    await school.rule({ path: '/geo/tiles', status: 500 });
    await page.goto('/points-de-rendez-vous?gearbox_type=BVM');
    await zoomIs(page, 6);
    // Real key presses, unlike `fill`, and the last word is left unfinished: the suggestions have
    // to come while the visitor types.
    await field(page).pressSequentially('14 rue de Sèze lyo');
    await expect(page.getByRole('option').first()).toHaveText('14 Rue de Sèze 69006 Lyon');
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    await expect(button(page, 'Tu es ici')).toBeVisible();
    // The gearbox in the page's address already filters the list. This point appears once "Boîte
    // auto" is checked below, while Métro Foch then goes.
    await expect(row(page, 'Parc de la Tête d’Or')).toBeHidden();

    await row(page, 'Gare de la Part-Dieu').press('Enter');
    // The focus follows the visitor: into the sheet when it opens, and back to the row it came
    // from on Escape. Without the second half a keyboard user would start again from the top.
    await expect(sheet(page)).toBeFocused();
    await expect(sheet(page)).toContainText('4 moniteurs à cette adresse');
    await expect(sheet(page)).toContainText(/Léa.*4,9 \(212\).*Julie.*Nouvelle.*Sam\.8h00 - 20h00/);
    await expect(button(page, 'Gare de la Part-Dieu')).toHaveAttribute('aria-current', 'true');
    // A pin taken out of the Tab order has to be one that isn't wholly in view; one cut by the
    // edge counts as such, since the ratio asked is 1.
    await expect(page.locator('.map-pin[tabindex="-1"]').first()).not.toBeInViewport({ ratio: 1 });
    await expectAccessible(page);
    await page.keyboard.press('Escape');
    await expect(row(page, 'Gare de la Part-Dieu')).toBeFocused();

    await page.getByRole('radio', { name: 'Boîte auto' }).check();
    await expect(row(page, 'Métro Foch')).toBeHidden();
    await button(page, 'Parc de la Tête d’Or').press('Enter');
    await expect(sheet(page)).toContainText('Boîte auto (Toyota Yaris)');
    await button(page, 'Passer le permis').click();
    await expect(page).toHaveURL(/tunnelpaiementv2/);
  });

  test('a search that finds nothing or fails says which, and three are remembered', async ({
    page,
    school,
  }) => {
    await page.goto('/points-de-rendez-vous');
    await search(page, 'zzzz');
    await expect(page.getByText('Aucune adresse trouvée.')).toBeVisible();
    await expect(page.getByText('La géolocalisation a échoué')).toBeVisible();
    // Filled without Enter, so this only brings suggestions and isn't among the remembered
    // searches below. The pattern accepts 97400 and 93200, two towns of the same name that only
    // the postcode tells apart.
    await field(page).fill('saint-denis');
    await expect(page.getByRole('option', { name: /^Saint-Denis \(9(74|32)00\)/ })).toHaveCount(2);
    await search(page, 'Mende');
    await expect(page.getByRole('heading', { name: 'Aucun résultat' })).toBeVisible();
    // The address itself was found, so the map goes there even though no meeting point is near.
    await zoomIs(page, 16);

    await school.rule({ path: '/geo/geocodage', status: 503 });
    await search(page, 'Nantes');
    await expect(page.getByText('La recherche a échoué')).toBeVisible();
    // The geocoder must answer again before the next rule, or "Lyon" would fail there and never
    // reach the request for the nearest points.
    await school.endRules();
    // With `times: 1` only the first request fails, so "Réessayer" has to send a second one to get
    // the list.
    await school.rule({ path: '/api/v3/locations/nearest', status: 500, times: 1 });
    await search(page, 'Lyon');
    await button(page, 'Réessayer').click();
    await school.rule({ path: '/api/v3/availabilities', status: 500, times: 1 });
    await row(page, 'Jean Macé').click();
    await expect(page.getByText('Impossible d’afficher ce point')).toBeVisible();
    // Pressing the pin after the failure asks again; a remembered error would keep the sheet from
    // showing.
    await button(page, 'Jean Macé').click();
    await expect(sheet(page)).toContainText('2 moniteurs');

    await button(page, 'Effacer l’adresse').click();
    await zoomIs(page, 6);
    await page.reload();
    await field(page).click();
    // The latest search comes first, below the entry for the visitor's own position. "Nantes" has
    // no postcode because its search failed: the text is kept as typed, and choosing it works now
    // that the geocoder answers.
    const rows = ['Autour de moi', 'Lyon (69001)', 'Nantes', 'Mende (48000)'];
    await expect(page.getByRole('option')).toHaveText(rows);
    await page.getByRole('option', { name: 'Nantes' }).click();
    await expect(row(page, 'Gare, Nantes')).toBeVisible();
  });

  test("a point's name is text, never markup", async ({ page, school }) => {
    const name = '<img src=x onerror="document.title=1">';
    // The `null` beside the point is deliberate input: one empty entry must not keep the others
    // off the map.
    const body = [{ id: 1, name, active: true, coordinates: [2, 47] }, null];
    await school.rule({ path: '/api/v1/locations', body });
    await page.goto('/gmap');
    // A browser scrolls what gets the focus into view: the map must not jump for it.
    const jump = await button(page, name).evaluate((pin) => {
      const { x } = pin.getBoundingClientRect();
      pin.scrollIntoView({ inline: 'start' });
      return pin.getBoundingClientRect().x - x;
    });
    // Both positions are read within one call in the page, so no other movement can slip in
    // between them.
    expect(jump).toBe(0);
    await button(page, name).hover();
    await expect(page.getByText(name)).toBeVisible();
    await button(page, name).click();
    await button(page, name).click();
    await zoomIs(page, 12);
  });

  test('the finder follows pins and gearboxes, and drops a late answer', async ({
    page,
    school,
  }) => {
    // Drawn by a busy machine, the map's pictures take longer than all the rest.
    await school.rule({ path: '/geo/tiles', status: 500 });
    await page.goto('/gmap-new');
    await expect
      .poll(async () => (await sentEvents(page))?.map(({ name }) => name))
      .toContain('add_to_cart:big_pack');
    await search(page, '14 rue de Sèze, Lyon');
    await expect(page.getByRole('group').first()).toContainText('Métro Foch 289m');
    await expect(button(page, 'Ancienne gare des Brotteaux')).toBeHidden();
    await button(page, 'Gare de la Part-Dieu').click();
    await expect(card(page, 'Gare de la Part-Dieu')).toBeInViewport({ ratio: 1 });
    // The finder must do without this request altogether, so an empty list is the expected result.
    expect(await school.asked('/api/v1/availability_group')).toEqual([]);
    await expectAccessible(page);

    await school.rule({ path: '/api/v1/availability?*=bvm', delay: 800 });
    // The wait starts before the click, or the answer could pass unseen. Manual is asked first and
    // held for 800 ms, automatic right after; once `late` is over, the older answer has arrived
    // and the list must still be the automatic one.
    const late = wholeAnswer(page, /availability\?.*=bvm/);
    await page.getByRole('radio', { name: 'Boîte manuelle' }).check();
    await page.getByRole('radio', { name: 'Boîte auto' }).check();
    await late;
    await expect(page.getByRole('group').first()).toContainText('Parc de la Tête d’Or');

    await search(page, 'zzzz');
    // The message and the rejected text are separate on the page, but `toHaveText` reads them
    // joined. The field is emptied, so the alert is where the visitor still sees what was typed.
    await expect(page.getByRole('alert')).toHaveText('Adresse invalidezzzz');
    await expect(field(page)).toHaveValue('');
    await search(page, 'Mende');
    await button(page, 'Chercher une autre adresse').click();
    await expect(field(page)).toBeFocused();
    await zoomIs(page, 6);
  });

  test("in the school's site the whole window goes to the funnel, in another it stays", async ({
    page,
    school,
  }) => {
    await page.goto(`${site(school.address, 'ecole')}/auto-ecole?${LYON}`);
    const frame = page.frameLocator('iframe');
    await expect(field(frame)).toHaveValue(/Lyon$/);
    // Listening starts before the click that causes the request. Its frame must be the main one: a
    // request from the iframe would open the funnel inside the school's page.
    const left = page.waitForRequest(`${school.address}/tunnel-paiement/BVM/big_pack`);
    await button(card(frame, 'Métro Foch'), 'Passer le permis').click();
    expect((await left).frame()).toBe(page.mainFrame());
    await page.waitForURL(/tunnel-paiement/);

    await page.goto(`${site(school.address, 'autre')}/points-de-rendez-vous?gearbox_type=bva`);
    await search(frame, 'Lyon');
    await row(frame, 'Jean Macé').click();
    await expect(frame.getByRole('navigation')).toBeHidden();
    // The funnel opens in a page of its own here, which `page` would not report, so the whole
    // context is listened to. Only navigations count, as the iframe may send other requests
    // meanwhile.
    const beside = page.context().waitForEvent('request', (one) => one.isNavigationRequest());
    await button(frame, 'Passer le permis').click();
    expect((await beside).url()).toBe(`${school.address}/tunnelpaiementv2/BVA/big_pack`);
    await expect(page).toHaveURL(/autre\.localhost/);
  });

  test('the bare maps frame what is near, or say why not', async ({ page, school }) => {
    await page.goto(`/gmap?${LYON}`);
    await expect(button(page, 'Tu es ici')).toBeInViewport();
    await expect(button(page, 'Place Bellecour')).toBeInViewport();
    await page.goto('/gmap?lat=44.518&lng=3.504');
    await button(page, 'Chercher une autre adresse').click();
    await page.goto('/gmap-non-desservies?lat=14.604&lng=-61.074');
    // The nearest point is thousands of kilometres away, hence four digits, and the map must still
    // zoom out far enough to hold it together with the visitor.
    await expect(page.getByRole('button', { name: /Brest - \d{4}(,\d)?km/ })).toBeInViewport();
    await expect(button(page, 'Tu es ici')).toBeInViewport();
    // In the countryside the geocoder knows no address, and it may be down.
    await page.goto('/gmap?lat=45.95&lng=4.55');
    await expect(button(page, 'Tu es ici')).toBeInViewport();
    await school.rule({ path: '/geo/geocodage', drop: true });
    await page.goto('/gmap-new?lat=45.95&lng=4.55');
    await expect(button(page, 'Tu es ici')).toBeInViewport();
    await expect(page.getByRole('group').first()).toContainText('km');
    await expect(page.getByRole('dialog')).toBeHidden();
    await school.rule({ path: '/api/v1/availability', status: 500 });
    await page.goto(`/gmap?${LYON}`);
    await expect(page.getByText(/^Nous ne sommes pas parvenus à traiter/)).toBeVisible();
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 375, height: 812 } });

  test('the panel slides, holds the open point, and Back closes that', async ({
    page,
    context,
  }) => {
    await page.goto('/points-de-rendez-vous');
    await pageShown(page);
    const panel = page.locator('sliding-panel');
    // The height in view is the window's 812 less the panel's top edge. It is polled because the
    // panel takes time to slide.
    const shows = (height: number) =>
      expect.poll(async () => 812 - (await panel.boundingBox())!.y).toBe(height);
    const grabber = page.getByRole('button', { name: /le volet/ });
    // Each drag starts from the height the one before left. The direction counts, not just the
    // nearest stop: 30 px up from 360 makes 390 and goes on to 580, and 46 px down from 360 makes
    // 314 and goes on to 164.
    for (const [dy, height] of [
      [-100, 360],
      [-30, 580],
      [116, 360],
      [46, 164],
    ] as const) {
      await drag(page, grabber, 0, dy);
      await shows(height);
    }

    // Grants nothing, so the position is refused. The option must stay in view after that, since
    // it is pressed again without a new click on the field.
    await context.grantPermissions([]);
    await field(page).click();
    await page.getByRole('option', { name: 'Autour de moi' }).click();
    await expect(page.getByText('Impossible de te localiser.')).toBeVisible();
    await context.grantPermissions(['geolocation']);
    await context.setGeolocation({ latitude: 45.7679, longitude: 4.8478 });
    await page.getByRole('option', { name: 'Autour de moi' }).click();
    await shows(580);
    await row(page, 'Métro Masséna').click();
    await expect(sheet(page)).toContainText('0,4 km');
    // An open point has a height of its own, none of the three stops of the list.
    await shows(414);
    await expect(button(page, 'Passer le permis')).toBeInViewport({ ratio: 1 });
    await expectAccessible(page);
    // Back must close the point only; if it left the page, the field would be gone.
    await page.goBack();
    await expect(field(page)).toBeVisible();
    await shows(164);
  });

  test('whoever looks for nothing gets the map back, and no press is lost by it', async ({
    page,
  }) => {
    // The phone is turned upright once the map is there.
    await page.setViewportSize({ width: 812, height: 375 });
    await page.goto('/reserver-lecon');
    await pageShown(page);
    await page.setViewportSize({ width: 375, height: 812 });
    // As in Safari, where the field loses the focus and no button takes it.
    await page.evaluate(() =>
      addEventListener('mousedown', (event) => {
        // Presses on the field itself pass through, or it could never get the focus. The listener
        // lives in the loaded document, so no `goto` may follow in this test.
        if (event.defaultPrevented || (event.target as Element).matches('[role=combobox]')) return;
        event.preventDefault();
        (document.activeElement as HTMLElement).blur();
      }),
    );
    const address = field(page);
    const stop = (name: string) =>
      expect(page.locator('sliding-panel')).toHaveAttribute('data-stop', name);
    // Leaves the panel at its full height with an empty field, the starting point for both ways of
    // giving up below. The `blur` comes first so that the clearing press meets a field without
    // focus.
    const searchAndClear = async () => {
      await search(page, '14 rue de Sèze, Lyon');
      await expect(button(page, /^Gare de la Part-Dieu.* km/)).toBeVisible();
      await address.blur();
      await button(page, 'Effacer l’adresse').click();
      await stop('full');
    };
    await address.click();
    await stop('mid');
    // The keyboard comes and goes: Android's application shrinks for it, and stays in the field.
    const isNoticed = page.evaluate(
      () => new Promise<void>((is) => visualViewport!.addEventListener('resize', () => is())),
    );
    await page.setViewportSize({ width: 375, height: 500 });
    await isNoticed;
    await page.setViewportSize({ width: 375, height: 812 });
    await stop('low');
    await address.click();
    await stop('mid');
    const automatic = page.getByRole('radio', { name: 'Boîte auto' });
    // The press is held for 250 ms, and the field loses the focus at its start. A panel that slid
    // down at once would take the button from under the finger, and the click would be lost.
    await automatic.click({ delay: 250 });
    await expect(automatic).toBeChecked();
    await stop('low');
    await searchAndClear();
    await button(page, 'Réduire le volet').click({ delay: 250 });
    await stop('low');
    await searchAndClear();
    await address.blur();
    await stop('low');
  });

  test("the finder's cards are dragged, and a drag presses no button", async ({ page }) => {
    await page.goto(`/gmap-new?${LYON}`);
    // The drag starts on a button that leads to the funnel. It must bring the next card, and the
    // address checked at the end shows that the button wasn't pressed.
    await drag(page, button(card(page, 'Métro Foch'), 'Passer le permis'), -100, 0);
    await expect(button(page, 'Métro Masséna')).toHaveAttribute('aria-current', 'true');
    const second = card(page, 'Métro Masséna');
    await expect(second).toBeInViewport({ ratio: 1 });
    const handle = button(second, 'Horaires et enseignants');
    await drag(page, handle, 0, -40);
    await button(second, 'Enseignants').click();
    await expect(second).toContainText(/Léa.*212 notes.*Julie.*Nouveau/s);
    await drag(page, handle, 0, 120);
    await expect(handle).toHaveAttribute('aria-expanded', 'false');
    await expect(page).toHaveURL(/gmap-new/);
  });
});
