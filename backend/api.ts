import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { type Account, accounts } from './accounts.ts';
import type { School } from './school.ts';
import { isSigned } from './signature.ts';
import type { RecordList, Stored, Table } from './store.ts';
import { accountOfToken } from './tokens.ts';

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

/**
 * Routes are written `'GET /v1/…'`. `:account` in a path must be the id of the account that asks.
 * What a route gives is sent as JSON; undefined sends an empty body.
 */
export interface Routes {
  /** Also for guests. A token that has run out counts as none. */
  anyone(route: string, answer: (call: Call) => unknown): void;
  /** Only with a valid sign-in token. */
  student(route: string, answer: (call: StudentCall) => unknown): void;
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

function callOf(school: School, request: FastifyRequest, reply: FastifyReply): Call {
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
    student: accountOfToken(school, request.headers.authorization),
  };
}

function studentCall(call: Call): StudentCall {
  const { school, student, params } = call;
  if (!student) throw new Refusal(401, { errors: ['Tu dois te connecter pour continuer.'] });
  if (params['account'] !== undefined && params['account'] !== student.id) {
    throw new Refusal(403, { msg: 'Ce compte n’est pas le tien.' });
  }
  return {
    ...call,
    student,
    own: (table) => school.list(table, student.id),
    saveStudent: () => void school.list(accounts).save(student),
  };
}

/** The API: signed requests, JSON, open to pages of other local origins. */
export function serveApi(api: FastifyInstance, school: School, resources: Resource[]): void {
  api.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers;
    if (origin && LOCAL.test(origin)) {
      reply.headers({ ...CORS, 'access-control-allow-origin': origin, vary: 'Origin' });
    }
    reply.header('cache-control', 'no-store');
  });
  api.addHook('preHandler', async (request) => {
    const { qrn_auth_issued_at: issuedAt, qrn_auth_token: signature } = request.headers;
    if (request.method !== 'OPTIONS' && !isSigned(request.originalUrl, issuedAt, signature)) {
      throw new Refusal(401, { errors: ['La signature de la requête est fausse ou absente.'] });
    }
  });
  api.options('/*', async (_request, reply) => reply.code(204).send());

  const add = (route: string, answer: (call: Call) => unknown): void => {
    const [method = '', url = ''] = route.split(' ');
    api.route({
      method,
      url,
      handler: async (request, reply) =>
        reply.send((await answer(callOf(school, request, reply))) ?? undefined),
    });
  };
  const routes: Routes = {
    anyone: add,
    student: (route, answer) => add(route, (call) => answer(studentCall(call))),
  };
  for (const resource of resources) resource(routes);
}
