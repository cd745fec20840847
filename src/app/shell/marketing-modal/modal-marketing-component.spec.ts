/*
 * Renders ModalMarketingComponent with stubs for its services, several of which push a word on one
 * shared list, `told`. The helper `open` builds the modal for a type and hands back the fixture,
 * that list and readers for text and buttons. The tests check the wording with its prices, the
 * order in which closing, counting and opening happen, and which types show a close button.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { StatsService } from '../../core/outlets/stats-service';
import { Links } from '../../core/ports/links';
import { AppInitService } from '../../core/start-up/app-init-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { ModalStats } from '../modal-stats';
import { UnpaidNotice } from '../unpaid-notice';
import { ModalMarketingComponent } from './modal-marketing-component';
import { ModalOperations } from './modal-operations';
import { PushConsent } from './push-consent';

const offers = [{ offer_type: 'big_pack', amount: 749 }];
const offer_campaign = [{ name: 'Promo', starts_at: '2020-01-01', ends_at: '2040-01-01' }];
/**
 * 749 less the discount of 50 makes the 699€ that the rows on promotion expect.
 */
const onPromotion = offers.map((offer) => ({ ...offer, discount: 50, offer_campaign }));

async function open(type: string, inputs: Record<string, unknown> = {}, given = {}) {
  const { gender = 'm', offers: sold = offers } = given as { gender?: string; offers?: object[] };
  const told: string[] = [];
  // Makes a stub method that notes its own call; the order of `told` is thus the order of the
  // calls.
  const tell = (what: string) => () => void told.push(what);
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(AppInitService, { onStepChange: () => new BehaviorSubject({ initDone: true }) }),
      provide(Links, { open: (link: string) => Promise.resolve(void told.push(`open ${link}`)) }),
      provide(ModalOperations, {}),
      provide(PushConsent, { asked: tell('asked'), closed: tell('answered') }),
      provide(UnpaidNotice, { modalClosed: tell('unpaid') }),
      provide(ModalStats, { viewed: tell('viewed'), left: tell('left') }),
      provide(StatsService, { send: ({ name }: { name: string }) => void told.push(name) }),
      provide(CurrentStudent, { student: { gender } }),
      provide(PurchasesState, { summary: () => ({ offers: sold, studentCustomOffers: [] }) }),
    ],
  });
  const fixture = TestBed.createComponent(ModalMarketingComponent);
  const host = fixture.nativeElement as HTMLElement;
  const dismiss = () => Promise.resolve(void told.push('dismissed'));
  // The component is dismissed through what surrounds its element, so the host is put in an
  // ion-modal whose dismiss only notes the call.
  Object.assign(document.createElement('ion-modal'), { dismiss }).append(host);
  // Nothing may be awaited between createComponent and this loop. The start-up stub emits during
  // construction and the component queues its "viewed" as a microtask, which must find the type
  // and the banner already set.
  for (const [name, value] of Object.entries({ type, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  await fixture.whenStable();
  const text = () => host.textContent?.replace(/\s+/g, ' ') ?? '';
  // Finds a button by its text or its aria label, and gives undefined where there is none.
  const button = (label: string) =>
    [...host.querySelectorAll('button')].find((one) =>
      (one.textContent + (one.ariaLabel ?? '')).includes(label),
    );
  return { fixture, told, text, button };
}

test.each([
  ['modalNotationLessons', { nbGoodAnswers: 1 }, {}, 'Tu as 1 leçon à noter !'],
  ['modalNotationLessons', { nbGoodAnswers: '3' }, {}, 'Tu as 3 leçons à noter !'],
  ['modalPubEntrainenements', { nbGoodAnswers: '2' }, {}, '2 bonnes réponses !'],
  ['hourOnly', {}, { gender: 'f' }, 'parfaitement préparée lorsque'],
  ['hourOnly', {}, {}, 'parfaitement préparé lorsque'],
  ['modalPermisSerie', {}, {}, '749€ seulement'],
  ['modalPermisSerie', {}, { offers: onPromotion }, '699€ seulement'],
  ['premium', {}, { offers: onPromotion }, 'Vadi Zidera 699€749€'],
  ['premium', {}, {}, 'Vadi Zidera 749€'],
  ['marketingExamCode', {}, {}, '29€'],
])('%s with %j and %j reads "%s"', async (type, inputs, given, words) => {
  expect((await open(type, inputs, given)).text()).toContain(words);
});

// An empty list of offers leaves the price null, and the wording must then do without an amount.
test('no price shows while none is known', async () => {
  const { text } = await open('modalPermisSerie', {}, { offers: [] });
  expect(text()).toContain('Pense au Vadi Zidera.');
  expect(text()).not.toContain('€');
});

test('a link opens when the modal has gone, with all that is counted', async () => {
  const banner = { item_id: 'big_pack' };
  const { fixture, told, button } = await open('marketingRegular', { bannerInfo: banner });
  button('Découvrir')?.click();
  // The click handler is asynchronous; opening the link is its last step, so waiting for that
  // means the rest is on the list.
  await vi.waitFor(() => expect(told).toContain('open permis'));
  // Destroying the component asks for the leaving steps again. The list below holds a single
  // "left" because their promise is kept.
  fixture.destroy();
  expect(told).toEqual([
    'viewed',
    'item:viewed',
    'left',
    'dismissed',
    'item:clicked',
    'open permis',
  ]);
});

test('a modal that somebody else closes does what is left to do, once', async () => {
  // No button is pressed here: ngOnDestroy alone has to start the leaving steps, which nobody
  // awaits, hence the waitFor.
  const { fixture, told } = await open('modalImpayes');
  fixture.destroy();
  await vi.waitFor(() => expect(told).toEqual(['viewed', 'unpaid', 'left']));
});

test.each([
  ['modalStorage1', true],
  ['modalStorage2', false],
  ['modalTimeout', false],
  ['modalCgaac', false],
  ['modal500', false],
  ['modalConsentPush', false],
  ['unheard-of', true],
])('%s can be closed: %s', async (type, closable) => {
  // The label is "Fermer" whether it stands in the text or in the aria label, so either kind of
  // close button counts.
  const { button } = await open(type);
  expect(Boolean(button('Fermer'))).toBe(closable);
});
