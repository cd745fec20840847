/*
 * Opens, renews and ends the sessions of students. Registration, sign-in by password or link, and
 * the change of password all end in `signIn`, which sends a token in a reply header. Input is
 * checked before an account is created or changed, and passwords are stored only as hashes. Other
 * routes send reset letters, hand out link tokens and tell whether an address is taken.
 */
import { randomUUID } from 'node:crypto';
import {
  type Account,
  accountByEmail,
  accounts,
  hashPassword,
  isPassword,
  newAccount,
} from '../school/accounts.ts';
import { type Call, Refusal, type Resource } from '../server/api.ts';
import type { Contract } from '../server/contract.ts';
import { sendConfirmation, sendPasswordReset } from '../school/letters.ts';
import { drivingPlace } from '../geo/driving-place.ts';
import { towns } from '../school/places.ts';
import { linkToken, revokeToken, signInToken, useLinkToken } from '../school/tokens.ts';
import { isEmail, text } from '../server/values.ts';

const TAKEN = 'Adresse mail déjà utilisée';

/**
 * Shared by registration and the change of password, so both send the same two fields.
 */
const NEW_PASSWORD = { password: 'string', passwordConfirmation: 'string' } as const;
const REGISTRATION: Contract = {
  body: {
    ...NEW_PASSWORD,
    email: 'string',
    additionalData: 'object',
    confirm_success_url: 'string',
  },
};
const LINK: Contract = {
  body: {
    id: ['string', 'absent'],
    email: ['string', 'absent'],
    token: 'string',
    created_at: 'string',
    user_agent: ['string', 'null'],
  },
};

/**
 * The token travels in the `authorization` header and not in the body, so a client has to read it
 * from there.
 */
function signIn({ school, reply }: Call, account: Account): void {
  reply.header('authorization', signInToken(school, account));
}

/** What is wrong with a new password, in the words that the student reads. */
function passwordFaults(password: string, confirmation: string): string[] {
  // Both checks run, so a short password with a different confirmation yields two messages at
  // once.
  const faults = [];
  if (password.length < 6) faults.push('Le mot de passe doit contenir au moins 6 caractères');
  if (password !== confirmation) faults.push('Les mots de passe ne correspondent pas');
  return faults;
}

function register(call: Call): Account {
  const { school, body, now } = call;
  const email = text(body['email']).trim();
  const password = text(body['password']);
  const faults = passwordFaults(password, text(body['passwordConfirmation']));
  // The fault of the address goes in front of those of the password. Whether it is taken is only
  // looked up once it has the shape of an address.
  if (!isEmail(email)) faults.unshift('Cette adresse e-mail n’est pas valide');
  else if (accountByEmail(school, email)) faults.unshift(TAKEN);
  if (faults.length) throw new Refusal(422, { errors: { full_messages: faults } });

  // The contract only asks for an object here, so each field inside is converted or compared
  // before use.
  const more = (body['additionalData'] ?? {}) as Record<string, unknown>;
  // Compared as text, since the id may arrive as a number or a string. Without a match the postal
  // code is stored as null and the account is created all the same.
  const town = towns.find(({ pc_id }) => String(pc_id) === String(more['postal_code_id']));
  return school.list(accounts).add(
    newAccount(now, {
      email,
      password: hashPassword(password),
      first_name: text(more['first_name']) || null,
      last_name: text(more['last_name']) || null,
      phone: text(more['phone']) || null,
      postal_code: town?.pc_value ?? null,
      ...drivingPlace(town?.pc_value),
      nl_subscribed: more['nl_subscribed'] === true,
      signed_up_from: text(more['user_signup_type']) || 'spa',
    }),
  );
}

export const sessionsResource: Resource = (routes) => {
  routes.anyone('POST /auth/sign_in', { body: { email: 'string', password: 'string' } }, (call) => {
    const account = accountByEmail(call.school, text(call.body['email']));
    // An unknown address and a wrong password get the same answer, which does not tell which of
    // the two it was.
    if (!account || !isPassword(account, call.body['password'])) {
      throw new Refusal(401, { errors: ['Adresse e-mail ou mot de passe incorrect.'] });
    }
    signIn(call, account);
    return { data: { id: call.forms.either(account.id, Number(account.id)) } };
  });

  routes.anyone('POST /auth', REGISTRATION, (call) => {
    // The account must exist before a token can be made for it. The student is signed in at once,
    // without waiting for the address to be confirmed.
    const account = register(call);
    signIn(call, account);
    sendConfirmation(call.school, account, call.origin);
    return { data: { id: account.id, is_sign_up_geo: account.driving_department !== null } };
  });

  routes.student('PUT /auth', { body: { ...NEW_PASSWORD, passwordCurrent: 'string' } }, (call) => {
    const { student, body } = call;
    const password = text(body['password']);
    if (!isPassword(student, body['passwordCurrent'])) {
      throw new Refusal(406, { msg: 'Ton ancien mot de passe est incorrect.' });
    }
    const faults = passwordFaults(password, text(body['passwordConfirmation']));
    if (faults.length) throw new Refusal(422, { errors: { full_messages: faults } });
    student.password = hashPassword(password);
    call.saveStudent();
    // The token of this very request is given up and a new one goes out with the reply, so the
    // client must switch to it for its next call.
    revokeToken(call.school, call.headers.authorization ?? '');
    signIn(call, student);
    return { success: true };
  });

  routes.anyone(
    'POST /auth/password',
    { body: { email: 'string', redirect_url: 'string' } },
    ({ school, body, origin }) => {
      const account = accountByEmail(school, text(body['email']));
      if (!account) throw new Refusal(404, { errors: ['Aucun compte n’utilise cette adresse.'] });
      sendPasswordReset(school, account, origin);
      return { success: true, message: 'Un e-mail vient de partir.' };
    },
  );

  routes.student('DELETE /v3/auth/revoke_jwt', ({ school, headers, forms }) => {
    revokeToken(school, headers.authorization ?? '');
    return forms.either({ success: true }, undefined);
  });

  /** Sign-in with the token of a link. */
  routes.anyone('POST /v1/session', LINK, (call) => {
    const { school, body } = call;
    const account = useLinkToken(school, text(body['token']), text(body['created_at']));
    // The id decides when it is sent, otherwise the address, which must match exactly. With
    // neither an account nor an address both sides are undefined and equal, so the account has to
    // be tested on its own below.
    const isOwner = body['id']
      ? text(body['id']) === account?.id
      : body['email'] === account?.email;
    if (!account || !isOwner) {
      throw new Refusal(call.forms.either(422, 401), {
        errors: ['Ce lien de connexion n’est plus valable.'],
      });
    }
    signIn(call, account);
    return { msg: `You are successfully logged in as ${account.id}` };
  });

  /** The token with which a page of the school's web sites opens signed in. */
  routes.student(
    'POST /v1/token',
    { body: { cmd: 'string', params: 'object' } },
    ({ school, student, body }) => {
      // The only command there is; `params` is required by the contract but not read.
      if (body['cmd'] !== 'OPEN_PAGE') throw new Refusal(422, { errors: ['Commande inconnue.'] });
      return linkToken(school, student);
    },
  );

  /** For the support's chat, which knows nothing of our tokens. */
  routes.student('GET /v3/auth/zendesk', () => ({ token: randomUUID() }));

  routes.anyone('GET /v1/users/check_email', ({ school, query, forms }) => {
    // A missing address is looked up as empty text. A taken one is reported inside `data` of a
    // normal answer, not as a refusal.
    const isTaken = accountByEmail(school, query['email'] ?? '') !== undefined;
    return isTaken ? { data: { error: TAKEN } } : forms.either({ data: {} }, undefined);
  });
};
