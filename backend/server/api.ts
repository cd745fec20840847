import { gzipSync } from 'node:zlib';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { type Account, accounts } from '../school/accounts.ts';
import { type Contract, signedPart, wrongFields, wrongParameters } from './contract.ts';
import { Forms } from './forms.ts';
import { letTimePass } from '../school/lesson-life.ts';
import type { School } from '../school/school.ts';
import { isSigned } from './signature.ts';
import type { RecordList, Stored, Table } from './store.ts';
import { accountOfToken } from '../school/tokens.ts';

/** A request that is turned down, with the body that the application reads. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, body: unknown) {
    super(`refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

export interface Call {
  school: School;
  now: Date;
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  /** A JSON object, or an empty one. */
  body: Record<string, unknown>;
  headers: FastifyRequest['headers'];
  /** Where the browser reached this server, such as `http://localhost:4200`. */
  origin: string;
  reply: FastifyReply;
  /** The usual form of an answer, or the rarer one. */
  forms: Forms;
  /** The account that asks; null for a guest. */
  student: Account | null;
}

export interface StudentCall extends Call {
  student: Account;
  /** The account's own list of these records. */
  own<T extends Stored>(table: Table<T>): RecordList<T>;
  /** Keeps what was changed in `student`. */
  saveStudent(): void;
}

type Answer<C> = (call: C) => unknown;
type Answering<C> = [answer: Answer<C>] | [contract: Contract, answer: Answer<C>];

/**
 * Routes are written `'GET /v1/…'`. `:account` in a path must be the id of the account that asks.
 * What a route gives is sent as JSON; undefined sends an empty body. A route that takes a body or
 * parameters names them first, in a `Contract`: `{ query: { page: WHOLE }, body: { result: 'string' } }`.
 */
export interface Routes {
  /** Also for guests. A token that has run out counts as none. */
  anyone(route: string, ...answering: Answering<Call>): void;
  /** Only with a valid sign-in token. */
  student(route: string, ...answering: Answering<StudentCall>): void;
}

export type Resource = (routes: Routes) => void;

const LOCAL = /^[a-z]+:\/\/(([\w-]+\.)*localhost|127\.0\.0\.1)(:\d+)?$/;
const CORS = {
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-allow-headers':
    'QRN_AUTH_TOKEN, QRN_AUTH_ISSUED_AT, x-app-version, x-device-id, X-Requested-With, ' +
    'Authorization, Cache-Control, Content-Type, client',
  'access-control-expose-headers': 'authorization',
  'access-control-max-age': '600',
};

function callOf(school: School, request: FastifyRequest, reply: FastifyReply, forms: Forms): Call {
  const body = request.body;
  return {
    school,
    now: school.now(),
    params: request.params as Call['params'],
    query: Object.fromEntries(new URLSearchParams(request.originalUrl.split('?')[1])),
    body: body && typeof body === 'object' ? (body as Call['body']) : {},
    headers: request.headers,
    origin: `${request.protocol}://${request.host}`,
    reply,
    forms,
    student: accountOfToken(school, request.headers.authorization),
  };
}

function studentCall(call: Call): StudentCall {
  const { school, student, params } = call;
  if (!student) throw new Refusal(401, { errors: ['Tu dois te connecter pour continuer.'] });
  if (params['account'] !== undefined && params['account'] !== student.id) {
    throw new Refusal(403, { msg: 'Ce compte n’est pas le tien.' });
  }
  letTimePass(school, student.id);
  return {
    ...call,
    student,
    own: (table) => school.list(table, student.id),
    saveStudent: () => void school.list(accounts).save(student),
  };
}

function checkSignature({ headers, originalUrl }: FastifyRequest, contract: Contract): void {
  const { qrn_auth_issued_at: issuedAt, qrn_auth_token: signature } = headers;
  if (isSigned(signedPart(originalUrl, contract), issuedAt, signature)) return;
  throw new Refusal(401, { errors: ['La signature de la requête est fausse ou absente.'] });
}

function checkContract({ query, body }: Call, contract: Contract): void {
  const full_messages = [...wrongParameters(query, contract), ...wrongFields(body, contract)];
  if (full_messages.length) throw new Refusal(422, { errors: { full_messages } });
}

/** The API: signed requests, JSON, open to pages of other local origins. */
export function serveApi(
  api: FastifyInstance,
  school: School,
  resources: Resource[],
  otherForms = false,
): void {
  api.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers;
    if (origin && LOCAL.test(origin)) {
      reply.headers({ ...CORS, 'access-control-allow-origin': origin, vary: 'Origin' });
    }
    reply.header('cache-control', 'no-store');
  });
  api.addHook('onSend', async ({ headers }, reply, answer) => {
    const isLong = typeof answer === 'string' && answer.length > 2000;
    if (!isLong || !headers['accept-encoding']?.includes('gzip')) return answer;
    reply.header('content-encoding', 'gzip');
    return gzipSync(answer);
  });
  api.options('/*', async (_request, reply) => reply.code(204).send());

  const routesFor =
    <C extends Call>(caller: (call: Call) => C) =>
    (route: string, ...answering: Answering<C>): void => {
      const [contract, answer] = answering.length === 2 ? answering : [{}, answering[0]];
      const [method = '', url = ''] = route.split(' ');
      const forms = new Forms(otherForms, route);
      api.route({
        method,
        url,
        handler: async (request, reply) => {
          checkSignature(request, contract);
          const call = caller(callOf(school, request, reply, forms));
          checkContract(call, contract);
          return reply.send((await answer(call)) ?? undefined);
        },
      });
    };
  const routes: Routes = { anyone: routesFor((call) => call), student: routesFor(studentCall) };
  for (const resource of resources) resource(routes);
}
