/*
 * Checks accounts through the HTTP API: registration, sessions, passwords, profiles, the training
 * account and offers. Each test has its own client and works on sample accounts that it names by
 * email. Client keeps the token that signs requests; signIn sets it, while tests that get a token
 * in another way assign it themselves. Mails and the clock are reached through /control addresses,
 * so a test can follow a mailed link or let a year pass.
 */
import assert from 'node:assert/strict';
import { beforeEach, describe, it } from 'node:test';
import { Client, type Json } from './testing.ts';

let client: Client;
// Tests change passwords, profiles and the clock, so none may reuse the client of another.
beforeEach(() => (client = new Client()));

/**
 * Gives undefined when the answer holds no data, so a refused request fails the assertion and not
 * this helper.
 */
const profile = async (id: string): Promise<Json> =>
  (await client.ask(`GET /api/v1/students/${id}`)).body.data?.attributes;
/**
 * The newest mail is last in the list, so this must be read right after the request that sends it.
 */
const lastMail = async (): Promise<{ to: string; link: string }> =>
  (await client.ask('GET /control/mails')).body.at(-1);
/** Opens a page of the public site as a browser does. */
const open = async (link: string, form?: string): Promise<number> => {
  // The link is taken apart because inject wants a path, while the host has to travel as a header
  // to reach the right site. With a form the request becomes a POST.
  const { host, pathname, search } = new URL(link);
  const response = await client.server.inject({
    url: pathname + search,
    headers: { host, 'content-type': 'application/x-www-form-urlencoded' },
    ...(form && { method: 'POST', payload: form }),
  });
  return response.statusCode;
};

describe('registration', () => {
  // A valid registration; the refusal test below spreads it and spoils single fields.
  const given = {
    email: 'zoe@exemple.test',
    password: 'secret1',
    passwordConfirmation: 'secret1',
    additionalData: { first_name: 'Zoé', postal_code_id: 11, nl_subscribed: true },
    confirm_success_url: 'http://localhost/login',
  };

  it('makes an account, signs in and sends the confirmation', async () => {
    const { body, token } = await client.ask('POST /api/auth', given);
    assert.equal(body.data.is_sign_up_geo, true);
    // Registration returns a token but the client does not adopt it by itself; the profile
    // requests below need it.
    client.token = token;
    const before = await profile(body.data.id);
    assert.equal(before.first_name, 'Zoé');
    // The postal code was given by the id 11 and comes back resolved to its value.
    assert.equal(before.postal_code.data.attributes.value, '75011');
    assert.equal(before.email_confirmed_at, null);
    // The password must not appear in what the API tells about a student.
    assert.equal(before.password, undefined);

    const { to, link } = await lastMail();
    assert.equal(to, given.email);
    assert.equal(await open(link), 200);
    assert.ok((await profile(body.data.id)).email_confirmed_at);
    // The first opening confirmed the address and used the link up, hence 410 for the second.
    assert.equal(await open(link), 410);
  });

  it('is refused with the reasons', async () => {
    // The capitals matter: an address that differs only in case counts as taken.
    const taken = await client.ask('POST /api/auth', { ...given, email: 'CODE@ecole.test' });
    assert.equal(taken.status, 422);
    assert.deepEqual(taken.body, { errors: { full_messages: ['Adresse mail déjà utilisée'] } });
    const wrong = { ...given, email: 'zoe', password: 'abc' };
    const { body } = await client.ask('POST /api/auth', wrong);
    // Three things are wrong at once: the email has no @, the password has three characters, and
    // the confirmation kept from given no longer equals it. All reasons come together, not just
    // the first.
    assert.equal(body.errors.full_messages.length, 3);

    const check = 'GET /api/v1/users/check_email?email=';
    // A taken address is reported inside data of the answer, a free one gives empty data.
    assert.ok((await client.ask(`${check}code%40ecole.test`)).body.data.error);
    assert.deepEqual((await client.ask(`${check}zoe%40exemple.test`)).body, { data: {} });
  });
});

describe('session', () => {
  it('ends when it is revoked, and after a year', async () => {
    const id = await client.signIn('code@ecole.test');
    assert.ok(await profile(id));
    // Keeps the first session's token, because the second sign-in puts its own into the client.
    const other = client.token;
    await client.signIn('code@ecole.test');
    assert.ok((await client.ask('DELETE /api/v3/auth/revoke_jwt')).body);
    // Only the token that was sent is revoked; the first session still works below.
    assert.equal((await client.ask(`GET /api/v1/students/${id}`)).status, 401);

    client.token = other;
    assert.ok(await profile(id));
    // 370 days lie safely beyond a year of 365 or 366 days. Moving the server's clock avoids any
    // waiting.
    const iso = new Date(Date.now() + 370 * 24 * 3600 * 1000).toISOString();
    await client.ask('POST /control/now', { iso });
    const expired = await client.ask(`GET /api/v1/students/${id}`);
    assert.equal(expired.status, 401);
    assert.ok(expired.body.errors);
  });

  it('shows an account to nobody else', async () => {
    await client.signIn('code@ecole.test');
    // The answer is 403 and not 401: the session is valid, but the account belongs to somebody
    // else.
    assert.equal((await client.ask('GET /api/v1/students/104')).status, 403);
    assert.equal((await client.ask('GET /api/v1/account/104/payments')).status, 403);
  });

  it('starts once from a link', async () => {
    // The link is relative, so any base will do to parse it; only its query is used.
    const query = new URL(client.server.createSignInLink('cpf@ecole.test'), 'http://a')
      .searchParams;
    const link = { ...Object.fromEntries(query), user_agent: null };
    // A changed created_at no longer fits the link and is refused. The attempt does not use the
    // link up, as the next request with the true values succeeds.
    const stranger = await client.ask('POST /api/v1/session', { ...link, created_at: '2026' });
    assert.equal(stranger.status, 422);
    const { body, token } = await client.ask('POST /api/v1/session', link);
    assert.equal(body.msg, 'You are successfully logged in as 106');
    client.token = token;
    assert.equal((await profile('106')).email, 'cpf@ecole.test');
    // The same link, valid a moment ago, is refused now that it has opened a session.
    assert.equal((await client.ask('POST /api/v1/session', link)).status, 422);
  });
});

describe('password', () => {
  const change = { password: 'nouveau1', passwordConfirmation: 'nouveau1' };

  it('changes with the current one only', async () => {
    await client.signIn('code@ecole.test');
    // The right form with a wrong current password must leave the account unchanged, or the next
    // request would fail.
    const wrong = await client.ask('PUT /api/auth', { ...change, passwordCurrent: 'faux12' });
    assert.equal(wrong.status, 406);
    assert.ok(wrong.body.msg);
    const right = await client.ask('PUT /api/auth', { ...change, passwordCurrent: 'permis2026' });
    assert.ok(right.token);
    // A new sign-in proves that the new password was stored and not merely accepted.
    assert.equal(await client.signIn('code@ecole.test', 'nouveau1'), '102');
  });

  it('can be forgotten', async () => {
    assert.equal(
      (await client.ask('POST /api/auth/password', { email: 'x@y.test', redirect_url: '/' }))
        .status,
      404,
    );
    await client.ask('POST /api/auth/password', { email: 'code@ecole.test', redirect_url: '/' });
    const { link } = await lastMail();
    assert.equal(await open(link), 200);
    // Showing the form with GET leaves the link usable; sending the new password uses it up, so
    // the next attempt gets 410.
    assert.equal(await open(link, 'password=nouveau1'), 200);
    assert.equal(await open(link, 'password=encore12'), 410);
    // The password of the accepted attempt holds, not the one sent with the used link.
    assert.equal(await client.signIn('code@ecole.test', 'nouveau1'), '102');
  });
});

describe('profile', () => {
  // Written as the application sends it: the date as text with a time zone, the phone number with
  // spaces.
  const form = {
    first_name: 'Lou',
    last_name: 'Petit',
    dob: 'Mon Jan 15 1990 00:00:00 GMT+0100',
    gender: 'f',
    phone: '06 39 98 00 01',
    postal_code: '69003',
    driving_department_postal_code: null,
  };

  it('keeps what the student changes', async () => {
    const id = await client.signIn('code@ecole.test');
    assert.equal((await client.ask(`PUT /api/v1/students/${id}/profile`, form)).status, 200);
    const { first_name, dob, phone, driving_department } = await profile(id);
    // The department follows from the postal code: 69003 gives 69, though none was sent for
    // driving.
    assert.equal(driving_department.number, '69');
    // The calendar day is kept, not the instant. Midnight at GMT+0100 is 23:00 UTC on January 14,
    // yet January 15 is stored. The phone number loses its spaces.
    assert.deepEqual(
      { first_name, dob, phone },
      { first_name: 'Lou', dob: '1990-01-15T00:00:00.000Z', phone: '0639980001' },
    );
    const wrong = { ...form, phone: 'abc' };
    assert.equal((await client.ask(`PUT /api/v1/students/${id}/profile`, wrong)).status, 406);

    const cgaac = await client.ask(`POST /api/v1/students/${id}/cgaac`, { cgaac: true });
    // The time that the server answered must be the one it stored.
    assert.equal((await profile(id)).cgaac_accepted_at, cgaac.body.cgaac_accepted_at);
  });

  it('keeps a picture that browsers can load, but no other file', async () => {
    const id = await client.signIn('code@ecole.test');
    const upload = (picture: string): ReturnType<Client['ask']> =>
      client.ask(`PUT /api/v1/students/${id}/profilepic`, { student_id: id, picture });
    const { body } = await upload(`data:image/png;base64,${btoa('image')}`);
    const { pathname } = new URL(body.picture_url);
    // Fetched without a token, as an image element in a browser would do.
    assert.equal((await client.server.inject({ url: pathname })).body, 'image');
    assert.equal((await profile(id)).picture_url, body.picture_url);
    // SVG is refused for its type even though it is an image.
    assert.equal((await upload(`data:image/svg+xml;base64,${btoa('<svg/>')}`)).status, 422);
    // Base64 holds 3 bytes in 4 characters, so 7,200,000 of them stand for 5,400,000 bytes. Too
    // large gives 406, a wrong type 422.
    assert.equal((await upload(`data:image/png;base64,${'A'.repeat(7_200_000)}`)).status, 406);
  });

  it('stays while an instalment is unpaid', async () => {
    await client.signIn('impaye@ecole.test');
    // This account has a failed instalment, which blocks its deletion.
    assert.equal((await client.ask('POST /api/v1/account/delete', {})).status, 406);
  });
});

it('asks for the welcome of the training account once', async () => {
  const id = await client.signIn('cpf@ecole.test');
  const list = `/api/v1/account/${id}/cpf_subscriptions`;
  // Reads the list anew at each call, so the second check sees what the server kept.
  const isDue = async (): Promise<boolean> =>
    (await client.ask(`GET ${list}`)).body.data[0].attributes.video_displayable;
  assert.equal(await isDue(), true);
  // Reporting the welcome as shown is what ends it; reading the list does not, or the first check
  // would change the second.
  await client.ask(`POST ${list}/display_modal`, { cpf_subscription_ids: ['801'] });
  assert.equal(await isDue(), false);
});

it('has the offers of a place, of a gearbox and of the student', async () => {
  const offers = async (url: string): Promise<Json[]> =>
    (await client.ask(`GET /api/v1/offers${url}`)).body.data.map((one: Json) => one.attributes);
  // Gives undefined when there is no big pack, which the check for a student who already has one
  // relies on.
  const pack = (all: Json[]): Json => all.find(({ offer_type }) => offer_type === 'big_pack');
  const kinds = new Set((await offers('')).map(({ offer_type }) => offer_type));
  // Without a place or a student the list covers all nine kinds of offer.
  assert.equal(kinds.size, 9);
  assert.equal(pack(await offers('?postal_code=75011')).amount, 869);
  // Nobody is signed in yet, so this is the price without a student; the same address gives 809
  // once the code student is signed in.
  assert.equal(pack(await offers('/user_custom_offers')).amount, 749);
  await client.signIn('conduite@ecole.test');
  assert.equal(pack(await offers('/user_custom_offers')), undefined, 'a pack is sold once');
  await client.signIn('code@ecole.test');
  assert.equal(pack(await offers('/user_custom_offers')).amount, 809);
  const automatic = await offers('/user_custom_offers gearbox_type=bva');
  // Offers without a gearbox type may stay in the list; only those marked BVM must be gone.
  assert.ok(!automatic.some(({ offer_credit_type }) => offer_credit_type === 'BVM'));
});
