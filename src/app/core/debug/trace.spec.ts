/*
 * Checks that recorded calls and finished texts carry nothing private. A small decorated class is
 * called with passwords, links, pictures and records, and the logger's entries are then searched
 * for what must not be there. The logger is one shared instance, so the entries pile up from call
 * to call.
 */
import { EasyDebugLogger } from './easy-debug-logger';
import { cleaned, keepSecret, withoutSecrets } from './secrets';
import { TraceMethods } from './trace-methods';

@TraceMethods('LoginPage', { secret: ['submit'] })
class Traced {
  add(a: unknown, b: unknown) {
    return [a, b];
  }
  submit(password: string) {
    return password.length;
  }
  signIn(email: string, password: string) {
    return email + password;
  }
}

test('calls are recorded while recording is on, and nothing private with them', () => {
  const logger = EasyDebugLogger.getInstance();
  const traced = new Traced();
  traced.add(1, 2);
  expect(logger.logs).toEqual([]);

  logger.isEasyDebugActive = true;
  // A fixed clock makes the timestamp predictable, and the real one comes back even if an
  // expectation fails.
  vi.useFakeTimers({ now: new Date('2024-03-03T14:04:05.006Z') });
  onTestFinished(() => void vi.useRealTimers());
  // The same object twice in one call: the second becomes null, since JSON writes null for what is
  // left out of an array.
  const same = { n: 1 };
  traced.add(same, same);
  traced.add({ password: 'permis2026', profile: { jwtToken: 'abc' } }, '/?email=a&token=secret');
  // 2,000,002 characters, just over the limit; the blanks keep it from being taken for a picture
  // in base64.
  traced.add('data:image/jpeg;base64,AAAA', 'x '.repeat(1_000_001));
  const scan = 'https://ecole.test/papers/105-scan';
  // The address itself looks harmless: the names `recto_url` and `assets` are what hide it, the
  // latter with all that lies beneath.
  traced.add({ recto_url: scan }, { assets: { data: [{ links: { url: scan } }] } });
  traced.submit('permis2026');
  traced.signIn('lea@ecole.test', 'permis2026');
  logger.about = 'GUEST';
  traced.add({ remoteId: '105', firstName: 'Camille' }, 1);
  traced.add({ remoteId: 'GUEST' }, 'here');
  logger.about = null;
  traced.add('autrement123', null);
  // Learned after it was recorded, so the entry still holds it until `withoutSecrets` goes over
  // the finished text.
  keepSecret('autrement123');
  logger.isEasyDebugActive = false;

  expect(logger.logs[0]).toEqual({
    timestamp: '03/03/2024 03:04:05:006',
    route: expect.any(String),
    method: 'LoginPage > add',
    args: '[{"n":1},null]',
  });
  const text = withoutSecrets(JSON.stringify(logger.logs));
  for (const secret of [
    'permis2026',
    'abc',
    'secret',
    'AAAA',
    'autrement123',
    'Camille',
    '105-scan',
  ]) {
    expect(text).not.toContain(secret);
  }
  expect(text).toContain('Arguments too long (>2Mb)');
  expect(text.match(/Only method logged/g)).toHaveLength(3);
  expect(text).toContain('here');
});

test('the id of a request for funding is in no report and no event', () => {
  const message = 'Request failed 404 : GET https://ecole.test/api/v1/cpf_subscription/7f3a-9/step';
  // The match stops at the next slash, so the step after the id stays readable.
  expect(withoutSecrets(message)).toMatch(/cpf_subscription\/\*\*\*\/step$/);
  const payload = {
    page: '/eligibilite-cpf/7f3a-9',
    products_info: [{ origin: 'https://ecole.test/eligibilite-cpf/7f3a-9?x=1', quantity: 2 }],
    referer: '/?email=a@ecole.test&token=7f3a-9',
    loadTime: 12,
  };
  // The referer goes as a whole because of its `token=`, while in the other two texts just the id
  // is replaced.
  expect(cleaned(payload)).toEqual({
    page: '/eligibilite-cpf/***',
    products_info: [{ origin: 'https://ecole.test/eligibilite-cpf/***?x=1', quantity: 2 }],
    referer: '***',
    loadTime: 12,
  });
});
