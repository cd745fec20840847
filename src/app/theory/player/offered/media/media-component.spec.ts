/*
 * Checks when MediaComponent starts a sound and when it tells that the sound is over. A fake Audio
 * class records the sounds made, and fake timers stand for real time. The media helper renders the
 * component and collects its events and toasts; a test then changes options, fires the picture's
 * load event or moves the clock. No sound starts before that load event, so a test that wants one
 * calls picture() first.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Notices } from '../../../../core/ports/notices';
import { Question } from '../../../engine/offered/question';
import { MediaComponent, type MediaOptions } from './media-component';

/**
 * Extends EventTarget so that listeners work as on a real audio element. The list in made keeps
 * the order of creation, which lets a test reach the first or the second sound.
 */
class FakeSound extends EventTarget {
  static made: FakeSound[] = [];
  static refuses: string | null = null;
  muted = false;
  paused = true;
  ended = false;
  constructor(readonly src: string) {
    super();
    FakeSound.made.push(this);
  }
  async play() {
    // Here refuses is the name of the DOMException to reject with; paused then stays true, as
    // nothing plays.
    if (FakeSound.refuses) throw new DOMException('no', FakeSound.refuses);
    this.paused = false;
  }
  pause() {
    this.paused = true;
  }
  removeAttribute() {
    return;
  }
  finish() {
    // Both flags are set before the event, so that a listener sees the final state.
    this.ended = this.paused = true;
    this.dispatchEvent(new Event('ended'));
  }
}

const question = new Question({
  id: '5001',
  question_text: 'abcd',
  question_img1: '/original/a.jpg',
  question_audio: '/a.mp3',
});

function media(first: Partial<MediaOptions>) {
  const [ended, toasts] = [[] as unknown[], [] as unknown[]];
  const toast = ({ text }: { text: string }) => void toasts.push(text);
  TestBed.configureTestingModule({ providers: [{ provide: Notices, useValue: { toast } }] });
  const options = signal<Partial<MediaOptions>>({ question, scope: 'question', ...first });
  const fixture = TestBed.createComponent(MediaComponent, {
    bindings: [
      inputBinding('compOptions', options),
      outputBinding('mediaEvent', (it) => ended.push(it)),
    ],
  });
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  return {
    ended,
    toasts,
    element,
    give(next: Partial<MediaOptions>) {
      // Merged into the former options, so a test names just what changes.
      options.update((now) => ({ ...now, ...next }));
      fixture.detectChanges();
    },
    picture() {
      element.querySelector('img')!.dispatchEvent(new Event('load'));
      fixture.detectChanges();
    },
    async settle(time = 0) {
      // The async variant also lets pending promises settle, so a time of 0 is enough for a
      // rejected play() to be handled.
      await vi.advanceTimersByTimeAsync(time);
      fixture.detectChanges();
    },
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('Audio', FakeSound);
  FakeSound.made = [];
  FakeSound.refuses = null;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the sound follows the picture, and its end is told once', async () => {
  const { picture, ended, give } = media({});
  expect(FakeSound.made).toHaveLength(0);
  picture();
  const [sound] = FakeSound.made;
  sound!.finish();
  give({ pause: true });
  give({ pause: false });
  // Unpausing must not restart a sound that has ended; the second finish() then checks that its
  // end isn't told again.
  expect(sound!.paused).toBe(true);
  sound!.finish();
  expect(ended).toHaveLength(1);
});

test('in a mock exam a muted sound takes as long as reading, pauses left out', async () => {
  const { picture, ended, give, settle } = media({ mute: true, serieType: 'examens' });
  picture();
  await settle(500);
  give({ pause: true });
  await settle(5000);
  give({ pause: false });
  // The text abcd has 4 letters, so reading takes (4 + 1) * 150 = 750 ms. 500 + 249 is 749, one
  // short; the 5000 ms under pause don't count.
  await settle(249);
  expect(ended).toHaveLength(0);
  await settle(1);
  expect(ended).toHaveLength(1);
  expect(FakeSound.made).toHaveLength(0);
});

test('elsewhere a muted sound is over at once', async () => {
  const { picture, ended, settle } = media({ mute: true, serieType: 'entrainements' });
  picture();
  await settle();
  expect(ended).toHaveLength(1);
});

test('a replay begins anew and ends the former sound', async () => {
  const { picture, give, ended } = media({});
  picture();
  FakeSound.made[0]!.finish();
  give({ reload: true });
  // The replay is a new run with a new image, whose load event must come before the second sound
  // is made.
  picture();
  expect(FakeSound.made).toHaveLength(2);
  FakeSound.made[1]!.finish();
  expect(ended).toHaveLength(2);
});

test('a browser that plays nothing by itself gets a button', async () => {
  FakeSound.refuses = 'NotAllowedError';
  const { picture, settle, element } = media({});
  picture();
  await settle();
  const button = element.querySelector<HTMLElement>('[aria-label="Écouter la question"]')!;
  FakeSound.refuses = null;
  button.click();
  await settle();
  expect(FakeSound.made[0]!.paused).toBe(false);
  expect(element.querySelector('[aria-label="Écouter la question"]')).toBeNull();
});

test.each([
  ['NotAllowedError', 1],
  ['NotSupportedError', 1],
  ['AbortError', 0],
])('a sound that meets a %s is over %i time(s)', async (name, times) => {
  FakeSound.refuses = name;
  const { picture, settle, ended } = media({ serieType: 'examens' });
  picture();
  await settle();
  expect(ended).toHaveLength(times);
});

test('a sound that breaks off is over', () => {
  const { picture, ended } = media({});
  picture();
  FakeSound.made[0]!.dispatchEvent(new Event('error'));
  expect(ended).toHaveLength(1);
});

test('a question without sound says so, unless the student wants none', () => {
  const silent = question.with({ question_audio: null });
  const { toasts, give } = media({ question: silent, mute: true });
  expect(toasts).toEqual([]);
  give({ mute: false });
  // A replay keeps the question's id, so the toast isn't repeated.
  give({ reload: true });
  expect(toasts).toEqual(['Cette question n’a pas de son']);
});
