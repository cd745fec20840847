/*
 * Checks the sites through injected requests, without a network port. The application side signs
 * in through Client, and a session link carries that student over to the site, whose cookie then
 * accompanies the payments. Results are read back through the application's API, which shows that
 * both sides share the same data.
 */
import assert from 'node:assert/strict';
import { beforeEach, it } from 'node:test';
import { Client } from '../tests/testing.ts';

/**
 * The Host header selects the site, as the requests share one server.
 */
const host = 'ancien.localhost:4200';
let client: Client;
// A new client for each test keeps used links and purchases from leaking into the next.
beforeEach(() => (client = new Client()));

/** The link with which the application opens a page of the site. */
async function sessionLink(id: string, path: string): Promise<string> {
  // The token answer supplies the rest of the query; the link adds the student's id and the page
  // to open.
  const { body } = await client.ask('POST /api/v1/token', { cmd: 'OPEN_PAGE', params: { path } });
  const query = { ...body, uid: id, client_id: id, path, iframe_rendering: 'true' };
  return `/api/v1/session/new?${new URLSearchParams(query)}`;
}

const open = (url: string, cookie = '') =>
  client.server.inject({ url, headers: { host, ...(cookie && { cookie }) } });

it('signs a student in once, and only leads to its own pages', async () => {
  const id = await client.signIn('code@ecole.test');
  const link = await sessionLink(id, 'https://autre.test/dossier#info');
  const first = await open(link);
  assert.equal(first.statusCode, 302);
  // The foreign host is dropped, and the added query stands before the fragment, where it must be
  // to count as a query.
  assert.equal(first.headers.location, '/dossier?iframe_rendering=true#info');
  assert.equal((await open(link)).statusCode, 410);
});

it('puts what is paid into the account, and settles what was not', async () => {
  const id = await client.signIn('impaye@ecole.test');
  const { headers } = await open(await sessionLink(id, '/boutique'));
  // Only the name=value pair goes back to the server; the attributes after the first semicolon are
  // for browsers.
  const cookie = String(headers['set-cookie']).split(';')[0];
  const hours = async () => {
    const { body } = await client.ask(`GET /api/v1/account/${id}/credit_stocks`);
    return body.data.manual_driving.quantity;
  };
  const pay = (url: string) =>
    client.server.inject({
      method: 'POST',
      url,
      payload: '',
      headers: { host, cookie, 'content-type': 'application/x-www-form-urlencoded' },
    });

  const before = await hours();
  const paid = await pay('/tunnel/paiement?offer_id=211&quantity=3');
  assert.match(paid.body, /Merci pour ton achat/);
  // The three pieces bought add three hours, so this offer counts one hour each.
  assert.equal(await hours(), before + 3);

  // The path holds accented letters, which have to be percent-encoded in a request.
  await pay(encodeURI('/boutique/impayé/107210/résoudre'));
  const { body } = await client.ask(`GET /api/v1/students/${id}`);
  assert.doesNotMatch(JSON.stringify(body), /payment_failed|frozen/);
});

it('sells nothing to strangers', async () => {
  const page = await open('/boutique/paiement/1');
  assert.match(page.body, /Connecte-toi pour continuer/);
});
