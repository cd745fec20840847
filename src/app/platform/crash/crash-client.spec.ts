/*
 * Runs the real reporter and the real client together against a fake `fetch`, and checks what
 * would leave the device. It covers the silent start, the repeated error, the cleaning and the
 * reading of stacks.
 */
import { sendCrash } from './crash-client';
import { InPageCrashReports } from './crash-reports';

test('an error is reported once, without any query', async () => {
  const sent = vi.fn((_address: string, _options: { body: string }) => Promise.resolve());
  vi.stubGlobal('fetch', sent);
  // The reporter finds its sender on the global object, so the test has to put it there.
  vi.stubGlobal('sendCrash', sendCrash);
  onTestFinished(() => void vi.unstubAllGlobals());
  const reports = new InPageCrashReports();
  const clean = (text: string) => text.replaceAll('/demandes/7f3a', '/demandes/***');
  // An empty address turns reporting off: the next error must not count among the calls.
  reports.start({ address: '', environment: 'local', version: '1', clean });
  reports.capture(new Error('nobody listens'), { id: 'guest' });

  const address = 'https://key@crash.test/42';
  history.replaceState(null, '', '/demandes/7f3a');
  reports.start({ address, environment: 'production', version: '6.1.0', clean });
  const error = new TypeError('Failed https://ecole.test/demandes/7f3a?token=secret (again)');
  // One line in each of the two notations that browsers use for stacks.
  error.stack = `TypeError: x\n    at load (https://app.test/main.js?v=secret:3:14)\nrun@https://app.test/main.js:1:2`;
  reports.capture(error, { id: '12' });
  reports.capture(error, { id: '12' });
  await vi.waitFor(() => expect(sent).toHaveBeenCalled());
  // One more turn of the timers, so that a second report would have shown itself.
  await new Promise((resolve) => setTimeout(resolve));

  expect(sent).toHaveBeenCalledTimes(1);
  const [to, { body }] = sent.mock.calls[0]!;
  expect(to).toBe('https://crash.test/api/42/envelope/?sentry_key=key&sentry_version=7');
  expect(body).not.toMatch(/secret|7f3a/);
  const [, type, event] = body.split('\n').map((line) => JSON.parse(line));
  expect(type).toEqual({ type: 'event' });
  expect(event).toMatchObject({ user: { id: '12' }, environment: 'production', release: '6.1.0' });
  // The stack names `load` first; the report turns the order round, so `run` leads.
  expect(event.exception.values[0]).toMatchObject({
    type: 'TypeError',
    stacktrace: {
      frames: [
        { function: 'run', lineno: 1, colno: 2 },
        { function: 'load', filename: 'https://app.test/main.js', lineno: 3, colno: 14 },
      ],
    },
  });
});
