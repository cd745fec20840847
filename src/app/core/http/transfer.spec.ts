/*
 * Checks when `transfer` waits on and when it gives up, with a stubbed `fetch` whose body comes in
 * timed pieces on a fake clock. `serve` sets the pace and the piece after which the server falls
 * silent; `ask` reports the text and the time taken.
 */
import { transfer } from './transfer';

const pieces = ['{"a":', '"é', '"}'];

/** A server that sends a piece of its answer every `pause` milliseconds, and stops after `sent`. */
function serve(pause: number, sent = pieces.length) {
  const bytes = pieces.map((piece) => new TextEncoder().encode(piece));
  vi.stubGlobal('fetch', async (_: URL, { signal }: RequestInit) => {
    const body = new ReadableStream<Uint8Array>({
      start(stream) {
        // A real `fetch` breaks off the body on abort. Without this the pending read would never
        // end, and neither would `transfer`.
        signal!.addEventListener('abort', () => stream.error(signal!.reason));
        const send = (nth: number) => {
          if (nth < sent) stream.enqueue(bytes[nth]!);
          if (nth < sent) setTimeout(send, pause, nth + 1);
          else if (sent === bytes.length) stream.close();
        };
        setTimeout(send, pause, 0);
      },
    });
    return new Response(body);
  });
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function ask(patience = 25_000) {
  const began = Date.now();
  const asked = transfer(new URL('https://school.example'), {}, patience).then((answer) => ({
    text: answer && answer.text,
    time: Date.now() - began,
  }));
  await vi.runAllTimersAsync();
  return asked;
}

test('a long answer on a poor line comes whole, and one that stops half-way is given up', async () => {
  serve(20_000);
  // Three pieces and the close, 20 s apart, make 80 s. No silence reaches 25 s, so the patience of
  // 25 s does not cut it off.
  expect(await ask()).toEqual({ text: '{"a":"é"}', time: 80_000 });
  serve(1000, 1);
  // The one piece comes at 1 s, and 25 s of silence follow. With a patience of 3 s the silence is
  // cut to 3 s as well, which gives 4 s.
  expect(await ask()).toEqual({ text: null, time: 26_000 });
  expect(await ask(3000)).toEqual({ text: null, time: 4000 });
});
