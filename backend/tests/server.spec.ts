/*
 * Tests the server around the school's data: signed requests, contract checks, delivery of the
 * built application, storage between runs, and the /control requests that bend its behaviour. Most
 * tests use inject, which needs no open port; the two about broken connections listen on a real
 * one. A temporary folder, made once and removed at the end, holds the sites and the database
 * file, and several tests rely on files that an earlier hook wrote there.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, beforeEach, describe, it } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { brotliDecompressSync } from 'node:zlib';
import { headers as everywhere, nginxPolicy } from '../../tools/page-headers.ts';
import { rangeOf } from '../server/media.ts';
import { createServer } from '../server/server.ts';
import { sign } from '../server/signature.ts';
import { Client } from './testing.ts';

let folder: string;
before(() => (folder = mkdtempSync(join(tmpdir(), 'school-'))));
after(() => rmSync(folder, { recursive: true }));

describe('signature', () => {
  const path = '/api/v1/availability';
  const url = `${path}?lat=45&lng=4&gearbox_type=bvm`;
  // The request is the same in every case; what varies is the text the token is signed over. The
  // first case passes because gearbox_type has to be left out of that text.
  const cases: [name: string, signed: string | null, status: number][] = [
    ['without the parameter that is attached separately', `${path}?lat=45&lng=4`, 200],
    ['with that parameter', url, 401],
    ['over the path alone', path, 401],
    ['over another path', '/api/v1/offers?lat=45&lng=4', 401],
    ['over another query', `${path}?lat=45&lng=5`, 401],
    ['missing', null, 401],
  ];
  for (const [name, signed, status] of cases) {
    it(`${name}: ${status}`, async () => {
      // The time in the header and the time given to sign() have to be the same string, or the
      // token would not match.
      const headers = signed
        ? { qrn_auth_issued_at: '1800000000000', qrn_auth_token: sign(signed, '1800000000000') }
        : {};
      const response = await createServer().inject({ url, headers });
      assert.equal(response.statusCode, status);
      // A refusal has to carry JSON too; json() would throw on anything else.
      assert.ok(response.json());
    });
  }

  it('lets pages of other local origins ask, and no others', async () => {
    const server = createServer();
    const allowed = async (origin: string): Promise<unknown> => {
      const answer = await server.inject({ method: 'OPTIONS', url, headers: { origin } });
      return answer.headers['access-control-allow-origin'];
    };
    assert.equal(await allowed('http://localhost:8100'), 'http://localhost:8100');
    assert.equal(await allowed('http://ecole.localhost:4200'), 'http://ecole.localhost:4200');
    // The name merely begins with localhost, so it gets no header; a subdomain of localhost, as
    // above, does.
    assert.equal(await allowed('http://localhost.evil.test'), undefined);
  });
});

it('refuses a body with a wrong type, and names the field', async () => {
  const { status, body } = await new Client().ask('POST /api/auth/sign_in', {
    email: 'a',
    password: 1,
  });
  assert.deepEqual(
    [status, body.errors.full_messages],
    [422, ['password : number au lieu de string']],
  );
});

it('refuses what breaks a contract, and names it', async () => {
  const client = new Client();
  const id = await client.signIn('conduite@ecole.test');
  // Between them the cases cover a parameter that is missing, one with a value that cannot be read
  // (the wrong case, or empty) and one that the contract does not know, in the query or in the
  // body.
  const cases: [route: string, body: object | undefined, why: string][] = [
    ['GET /api/v2/locations/nearest?lat=45', undefined, 'lng : absent'],
    [
      'GET /api/v2/locations/nearest?lat=45&lng=4&gearbox_type=BVM',
      undefined,
      'gearbox_type : illisible',
    ],
    ['GET /api/v3/teachers/1/ratings?page=', undefined, 'page : illisible'],
    ['GET /api/v3/teachers/1/ratings?per_page=10', undefined, 'per_page : inconnu'],
    [`POST /api/v1/account/${id}/lessons/1/cancel`, { id: '1' }, 'id : inconnu'],
  ];
  for (const [route, sent, why] of cases) {
    const { status, body } = await client.ask(route, sent);
    // Exactly one message is expected, so a second complaint about the same request would fail the
    // test.
    assert.deepEqual([status, body.errors.full_messages], [422, [why]]);
  }
});

describe('application', () => {
  // 23 characters repeated 100 times; the packing test compares the unpacked answer with this same
  // string.
  const script = 'console.log("Bonjour");'.repeat(100);
  before(() => {
    mkdirSync(join(folder, 'site'));
    writeFileSync(join(folder, 'site/index.html'), '<title>Application</title>');
    writeFileSync(join(folder, 'site/main-AB12CD34.js'), script);
    // With recursive, the parent of icons is made as well, and logo.svg is written straight into
    // it.
    mkdirSync(join(folder, 'site/quorna-assets/icons'), { recursive: true });
    for (const name of ['logo', 'icons/icons'])
      writeFileSync(join(folder, `site/quorna-assets/${name}.svg`), '<svg/>');
    // Lies beside the site folder, not in it, so that a request for a file outside has a real one
    // to aim at.
    writeFileSync(join(folder, 'secret.txt'), 'secret');
  });

  it('answers every page with index.html, which is never kept', async () => {
    const server = createServer({ site: join(folder, 'site') });
    // The dot in the last address belongs to the query and must not make the page look like a
    // file.
    for (const url of ['/', '/code', '/login/?email=a@b.test']) {
      const { body, headers } = await server.inject({ url });
      assert.match(body, /Application/);
      assert.equal(headers['cache-control'], 'no-cache');
    }
    // A path that names a file does not fall back to index.html, or a browser would receive HTML
    // for a script.
    assert.equal((await server.inject({ url: '/missing.js' })).statusCode, 404);
  });

  it('lets its own scripts run, and others show only its maps', async () => {
    mkdirSync(join(folder, 'scripts'));
    // One inline script, one of the site's own and one from another host: each is allowed in a
    // different way by the policy.
    writeFileSync(
      join(folder, 'scripts/index.html'),
      '<script>start()</script><script src="main.js"></script><script src="https://a.test/b.js"></script>',
    );
    const server = createServer({ site: join(folder, 'scripts') });
    const policy = async (url: string): Promise<string> =>
      String((await server.inject({ url })).headers['content-security-policy']);
    // A browser hashes the exact text between the script tags, so a single added space would give
    // another value.
    const hash = createHash('sha256').update('start()').digest('base64');
    // Cuts out one directive, up to the next semicolon. The empty default turns a missing
    // directive into a failed assertion below instead of an exception.
    const [scripts = ''] = /script-src [^;]*/.exec(await policy('/code')) ?? [];
    // Only the inline script has a hash; the two with a src must not add one.
    assert.equal(scripts.match(/'sha256/g)?.length, 1);
    // The other host appears as an origin, without the path /b.js.
    assert.ok(scripts.includes(`'sha256-${hash}'`) && scripts.endsWith(' https://a.test'));
    // The $ makes sure that nothing follows 'self' on an ordinary page; the map page goes on with
    // further origins.
    assert.match(await policy('/profil'), /frame-ancestors 'self'$/);
    assert.match(await policy('/gmap-new?lat=45'), /frame-ancestors 'self' http:/);
  });

  it('sends hashed files packed and for ever', async () => {
    const server = createServer({ site: join(folder, 'site') });
    const response = await server.inject({
      url: '/main-AB12CD34.js',
      headers: { 'accept-encoding': 'gzip, br' },
    });
    // Brotli is chosen although the request names gzip first.
    assert.equal(response.headers['content-encoding'], 'br');
    assert.match(String(response.headers['cache-control']), /immutable/);
    // The payload is binary, so the raw bytes are unpacked; reading them as text would damage
    // them.
    assert.equal(brotliDecompressSync(response.rawPayload).toString(), script);
  });

  it('lets drawings be kept for a day, and asks for new icons at once', async () => {
    const server = createServer({ site: join(folder, 'site') });
    // 86400 seconds are one day. With no-cache a browser may keep the icons but has to ask before
    // it uses them again.
    for (const [name, caching] of [
      ['logo', 'public, max-age=86400'],
      ['icons/icons', 'no-cache'],
    ]) {
      const { headers } = await server.inject({ url: `/quorna-assets/${name}.svg` });
      assert.equal(headers['cache-control'], caching);
    }
  });

  it('sends the same as nginx with the sample of the documentation', async () => {
    // Resolved from the place of this module, so the working directory does not matter.
    const sample = readFileSync(new URL('../../docs/nginx.conf', import.meta.url), 'utf8');
    // Takes lines indented by exactly two spaces whose value is in quotes, and drops the full
    // match to leave pairs of name and value. The comparison below therefore covers the order of
    // the headers as well.
    const fixed = [...sample.matchAll(/^  add_header (\S+) "(.+)";/gm)].map(([, ...it]) => it);
    assert.deepEqual(fixed, Object.entries(everywhere));

    const school = 'http://localhost:* http://*.localhost:*';
    const policies = nginxPolicy('<title>Application</title>', school);
    // Reads the rows of an nginx map and takes the first pattern that fits, as nginx does with
    // regular expressions. The address is tested together with its query, and no fitting row gives
    // undefined.
    const mapped = (table: string, url: string) =>
      [...table.matchAll(/^  "~(.+)" "(.+)";/gm)].find(([, rule]) => RegExp(rule!).test(url))?.[2];
    const server = createServer({ site: join(folder, 'site') });
    // Chosen for the edges of the patterns: a dot in the query, a slash before the query, a name
    // that shares only its beginning with the map page, and files with and without a hash.
    for (const url of [
      '/',
      '/code?from=a.b',
      '/gmap-new/?lat=45.1',
      '/gmap-other',
      '/main-AB12CD34.js',
      '/quorna-assets/logo.svg?1',
      '/quorna-assets/icons/icons.svg',
    ]) {
      const { headers } = await server.inject({ url });
      // An address without a row counts as no-cache. The policy below has no such default: without
      // a row, the header must be absent too.
      assert.equal(mapped(sample, url) ?? 'no-cache', headers['cache-control'], url);
      assert.equal(mapped(policies, url), headers['content-security-policy'], url);
    }
  });

  it('gives no file outside its folder', async () => {
    const server = createServer({ site: join(folder, 'site') });
    // The same step upwards in three spellings: plain, with the slash encoded, and with the dots
    // encoded.
    for (const url of ['/../secret.txt', '/..%2fsecret.txt', '/%2e%2e/secret.txt']) {
      assert.equal((await server.inject({ url })).statusCode, 404, url);
    }
  });

  it('has web sites of the school beside it', async () => {
    const server = createServer({ site: join(folder, 'site') });
    // The host header alone selects the site, so one server and one address can give different
    // titles.
    const title = async (host: string, url = '/'): Promise<string | undefined> =>
      /<title>(.*)<\/title>/.exec((await server.inject({ url, headers: { host } })).body)?.[1];
    assert.equal(await title('localhost:4200'), 'Application');
    assert.equal(await title('ecole.localhost:4200'), 'Site de l’école de conduite');
    assert.equal(
      await title('ancien.localhost:4200', '/livret'),
      'Ancien site de l’école de conduite',
    );
  });
});

describe('data', () => {
  it('stay between runs, until a fresh start', async () => {
    const data = join(folder, 'school.db');
    const first = new Client({ data });
    await first.signIn('nouveau@ecole.test');
    await first.ask('POST /api/v1/account/delete', {});
    // The file is released before the next client opens it.
    await first.server.close();

    const credentials = { email: 'nouveau@ecole.test', password: 'permis2026' };
    const second = new Client({ data });
    // The credentials are right, so the 401 shows that the deletion outlived the first server.
    assert.equal((await second.ask('POST /api/auth/sign_in', credentials)).status, 401);
    await second.server.close();

    // The same file again, but fresh brings the deleted account back.
    const fresh = new Client({ data, fresh: true });
    assert.equal((await fresh.ask('POST /api/auth/sign_in', credentials)).status, 200);
    await fresh.server.close();
  });
});

describe('control', () => {
  let client: Client;
  const versions = 'GET /api/v1/versions/last_version';
  beforeEach(() => (client = new Client()));

  it('answers the next requests as a rule says', async () => {
    // The star stands for the part between /api/ and /last, here v1/versions. With times: 1 the
    // rule is spent after one answer, and the second request gets the real one.
    await client.ask('POST /control/rules', {
      path: '/api/*/last',
      status: 503,
      body: { a: 1 },
      times: 1,
    });
    // The strict comparison counts keys, so token has to be listed even though it is undefined.
    assert.deepEqual(await client.ask(versions), { status: 503, body: { a: 1 }, token: undefined });
    assert.equal((await client.ask(versions)).status, 200);

    // The path covers all that lies below it, but the method limits the rule to POST, so the GET
    // after it is untouched. A rule without a body answers with an empty one.
    await client.ask('POST /control/rules', { path: '/api', method: 'POST', status: 500 });
    assert.equal((await client.ask(versions)).status, 200);
    assert.deepEqual(await client.ask('POST /api/auth/sign_in', {}), {
      status: 500,
      body: '',
      token: undefined,
    });
    await client.ask('DELETE /control/rules');
    // With the rules gone, the 422 comes from the real check of the empty body.
    assert.equal((await client.ask('POST /api/auth/sign_in', {})).status, 422);
  });

  it('lets the real answer wait', async () => {
    // With neither status nor body, the rule only delays, and the real content still arrives.
    await client.ask('POST /control/rules', { path: '/api', delay: 60 });
    const start = performance.now();
    assert.equal((await client.ask(versions)).body.data.attributes.number, '6.1.0');
    // Leaves 5 ms of room below the 60, as timers and clocks do not agree to the millisecond.
    assert.ok(performance.now() - start > 55);
  });

  it('cuts the connection', async () => {
    await client.ask('POST /control/rules', { path: '/code', drop: true });
    // A dropped connection needs a real socket; port 0 lets the system pick a free one, which is
    // read back below.
    await client.server.listen({ port: 0 });
    const { port } = client.server.server.address() as AddressInfo;
    await assert.rejects(fetch(`http://localhost:${port}/code`), TypeError);
    await client.server.close();
  });

  it('stops in the middle of an answer', async () => {
    await client.ask('POST /control/rules', { path: '/api', stall: true, body: { half: 'gone' } });
    await client.server.listen({ port: 0 });
    const { port } = client.server.server.address() as AddressInfo;
    const answer = await fetch(`http://localhost:${port}/api/v1/any`);
    assert.equal(answer.status, 200);
    const reader = answer.body!.getReader();
    // The whole body would be {"half":"gone"}, 15 characters, of which the first 8 arrive.
    assert.equal(new TextDecoder().decode((await reader.read()).value), '{"half":');
    // The catch is needed because closing the server may break off this read, and nobody else
    // would handle the rejection.
    const more = reader.read().catch(() => 'cut');
    // If the answer ended or broke off, more would settle first; 50 ms of silence mean that it is
    // still hanging.
    assert.equal(await Promise.race([more, wait(50, 'open')]), 'open');
    await client.server.close();
  });

  it('loses or replaces an answer after the work was done', async () => {
    const signOut = 'DELETE /api/v3/auth/revoke_jwt';
    await client.signIn('code@ecole.test');
    // With works the request is carried out and only its answer is replaced.
    await client.ask('POST /control/rules', { path: '/api/v3/auth', status: 504, works: true });
    assert.equal((await client.ask(signOut)).status, 504);
    await client.ask('DELETE /control/rules');
    // Signing out a second time is refused, which proves that the first one took effect behind the
    // 504.
    assert.equal((await client.ask(signOut)).status, 401);
  });

  it('tells what was asked', async () => {
    await client.ask('POST /api/auth/sign_in?from=test', { email: 'x' });
    await client.ask(versions);
    const { body } = await client.ask('GET /control/requests?path=/api/auth');
    // The request for the version is filtered out by the path, so only the sign-in is left.
    assert.equal(body.length, 1);
    const { method, path, query, status, body: sent } = body[0];
    assert.deepEqual(
      { method, path, query, status, sent },
      {
        method: 'POST',
        path: '/api/auth/sign_in',
        query: { from: 'test' },
        status: 422,
        sent: { email: 'x' },
      },
    );
  });

  it('sets the clock, and all back', async () => {
    await client.signIn('conduite@ecole.test');
    const toCome = async (): Promise<number> =>
      (await client.ask('GET /api/v1/students/104')).body.data.attributes.lessons_to_come.data
        .length;
    assert.equal(await toCome(), 3);
    // Thirty days ahead, all three coming lessons lie in the past.
    const iso = new Date(Date.now() + 30 * 24 * 3600 * 1000).toISOString();
    await client.ask('POST /control/now', { iso });
    assert.equal(await toCome(), 0);
    await client.ask('POST /control/reset');
    // Signs in again after the reset, before the student's data is read.
    await client.signIn('conduite@ecole.test');
    assert.equal(await toCome(), 3);
  });
});

it('reads the ranges that players ask for', () => {
  // For a file of 100 bytes, both ends count from 0 and are included. An end past the file is cut
  // to 99, and -5 means the last five bytes, 95 to 99. A start at 100 lies past the end and gives
  // undefined, while no header or several ranges give null; callers have to keep these two apart.
  const cases: [string | undefined, ReturnType<typeof rangeOf>][] = [
    [undefined, null],
    ['bytes=0-', [0, 99]],
    ['bytes=10-19', [10, 19]],
    ['bytes=90-500', [90, 99]],
    ['bytes=-5', [95, 99]],
    ['bytes=100-', undefined],
    ['bytes=0-1,5-6', null],
  ];
  for (const [header, range] of cases) assert.deepEqual(rangeOf(header, 100), range, header);
});
