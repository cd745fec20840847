/*
 * Drives the real service and its container in the test document, on a fake clock. `toaster`
 * builds a service whose links and store page are stubs that record in `opened`; tests then create
 * toasts, move the clock, and read the page through `shown` or click through `press`. Both helpers
 * draw first, because the service only changes a signal and the page follows at the next tick.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StorePage } from '../../core/outlets/store-page';
import { Links } from '../../core/ports/links';
import type { ToasterOptions } from '../../core/ports/notices';
import { escapeHtml } from '../../core/util/escape-html';
import { ToasterService } from './toaster-service';

const opened: unknown[] = [];

function toaster(): ToasterService {
  // Comes before any toast is created, so that its timers start on the fake clock.
  vi.useFakeTimers();
  opened.length = 0;
  // One list serves both stubs: a link is recorded with its options, the store page as "store"
  // alone.
  const open = (...asked: unknown[]) => Promise.resolve(void opened.push(asked));
  TestBed.configureTestingModule({
    providers: [
      { provide: Links, useValue: { open } },
      { provide: StorePage, useValue: { open: () => open('store') } },
    ],
  });
  return TestBed.inject(ToasterService);
}
afterEach(() => vi.useRealTimers());

const draw = () => TestBed.inject(ApplicationRef).tick();
/**
 * A part such as "_tl" completes the container's id and so narrows the search to one place;
 * without it all places count.
 */
const shown = (part = '') => {
  draw();
  const toasts = document.querySelectorAll(
    `#qrn_toaster_container${part} :is(.qrn_toaster, .qrn_toaster_sticky)`,
  );
  return [...toasts].map((toast) => toast.querySelector('.text')?.innerHTML);
};
const press = (name: string) => {
  draw();
  // Finds a button by its visible text or, for one without text such as "Fermer", by its label.
  [...document.querySelectorAll('button')]
    .find((button) => [button.textContent, button.ariaLabel].includes(name))
    ?.click();
};

test('a toast stays for its time, then leaves', () => {
  const service = toaster();
  service.create({ text: 'cinq', duration: '5000', position: 'tl' });
  service.create('quatre');
  expect(shown('_tl')).toEqual(['cinq']);
  expect(shown('_tr')).toEqual(['quatre']);
  // The plain toast begins to leave at 4000 and is removed 400 later: still there at 4399, gone at
  // 4400. The other one follows at 5000 + 400 = 5400.
  vi.advanceTimersByTime(4399);
  expect(shown()).toEqual(['cinq', 'quatre']);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual(['cinq']);
  vi.advanceTimersByTime(1000);
  expect(shown()).toEqual([]);
});

test('a toast that is said again stands there once', () => {
  const service = toaster();
  // The third call closes the first toast and adds a new one at the end, hence the changed order
  // once the exit is over.
  for (const text of ['hors ligne', 'enregistré', 'hors ligne']) service.create(text);
  vi.advanceTimersByTime(400);
  expect(shown()).toEqual(['enregistré', 'hors ligne']);
});

test('nothing to say shows nothing', () => {
  const service = toaster();
  // An empty text returns before the container is made, so even its element is absent.
  for (const nothing of ['', null, undefined, { text: '' }]) service.create(nothing);
  expect(document.getElementById('qrn_toaster_container')).toBeNull();
});

test('a sticky toast waits at the bottom left for its button or for removeSticky', () => {
  const service = toaster();
  const heard: true[] = [];
  service.validateEmailClicked$.subscribe((it) => heard.push(it));
  const sticky: Partial<ToasterOptions> = { type: 'sticky', text: 'e-mail', position: 'tr' };
  // All four share a text but differ in `ctaLink`, so none replaces another; "sticky" overrides
  // the position "tr" with "bl".
  service.create({ ...sticky, ctaText: 'Renvoyer', ctaLink: 'validateEmail' });
  service.create({ ...sticky, ctaText: 'Ouvrir', ctaLink: 'documents' });
  service.create({ ...sticky, ctaText: 'Mettre à jour', ctaLink: 'store' });
  service.create({ ...sticky, ctaText: 'Rien' });
  vi.advanceTimersByTime(60_000);
  expect(shown('_bl')).toHaveLength(4);
  expect(document.querySelectorAll('.qrn_toaster_sticky button')).toHaveLength(3);

  press('Renvoyer');
  press('Ouvrir');
  press('Mettre à jour');
  vi.advanceTimersByTime(400);
  expect(heard).toEqual([true]);
  // "validateEmail" goes to its own stream and opens nothing; "documents" is no known action and
  // is opened as a link.
  expect(opened).toEqual([['documents', { forceRoot: true }], ['store']]);
  expect(shown()).toHaveLength(1);

  service.removeSticky();
  vi.advanceTimersByTime(400);
  expect(shown()).toEqual([]);
});

test('closing during the exit removes a toast once', async () => {
  const toast = toaster().create('au revoir');
  // Halfway through the exit, which runs from 4000 to 4400. Both further closings return early, so
  // the removal still falls at 4400 and `closed` resolves with it.
  vi.advanceTimersByTime(4200);
  press('Fermer');
  toast.close();
  vi.advanceTimersByTime(200);
  expect(shown()).toEqual([]);
  await toast.closed;
});

test.each([
  ['Un<br>deux <b>trois</b>', 'Un<br>deux <b>trois</b>'],
  [
    '<img src="assets/svg/ok.svg" alt="" width="16"> Oui',
    '<img src="assets/svg/ok.svg" alt="" width="16"> Oui',
  ],
  [escapeHtml('<b>"Léa" & co</b>'), '&lt;b&gt;"Léa" &amp; co&lt;/b&gt;'],
  ['<img src="https://mal.fr/x.png">', '&lt;img src="https://mal.fr/x.png"&gt;'],
  [
    '<img src="https://mal.fr" src="assets/a.svg">',
    '&lt;img src="https://mal.fr" src="assets/a.svg"&gt;',
  ],
  ['<img src=x onerror=alert(1)>', '&lt;img src=x onerror=alert(1)&gt;'],
  [
    '<a href="//mal.fr">ici</a> <script>x</script>',
    '&lt;a href="//mal.fr"&gt;ici&lt;/a&gt; &lt;script&gt;x&lt;/script&gt;',
  ],
  ['<b onclick="x()">2 < 3</b>', '&lt;b onclick="x()"&gt;2 &lt; 3'],
])('of %s a toast shows %s', (text, html) => {
  // In the last case `</b>` passes the filter, but its opening tag has become text, so the HTML
  // parser drops the lone end tag.
  toaster().create(text);
  expect(shown()).toEqual([html]);
});
