import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { Refusal } from './api.ts';
import type { School } from '../school/school.ts';
import { signInLink } from '../school/tokens.ts';

/** What happens to the next requests to a path, in place of or before the real answer. */
export interface Rule {
  method?: string;
  /** Matches from the start of path and query; `*` stands for anything. */
  path: string;
  status?: number;
  body?: unknown;
  /** In milliseconds. */
  delay?: number;
  /** Cuts the connection. */
  drop?: boolean;
  /** The headers come, and half of the body; then nothing more. The school does its work first. */
  stall?: boolean;
  /** The school does its work first: only what comes back is late, cut or another answer. */
  works?: boolean;
  /** How many requests it is for; all when left out. */
  times?: number;
}

export interface AskedRequest {
  method: string;
  path: string;
  query: unknown;
  headers: FastifyRequest['headers'];
  body: unknown;
  /** Null while there is no answer, and for ever when the connection was cut. */
  status: number | null;
  /** When it came, by the real clock. */
  time: number;
}

const MOST_KEPT = 5000;

function matches(pattern: string, url: string): boolean {
  const parts = pattern.split('*').map((part) => RegExp.escape(part));
  return new RegExp(`^${parts.join('.*')}`).test(url);
}

function ruled({ status, body }: Rule, reply: FastifyReply, payload: unknown): unknown {
  if (status === undefined && body === undefined) return payload;
  reply.code(status ?? 200).removeHeader('content-length');
  if (body !== undefined) return JSON.stringify(body);
  reply.removeHeader('content-type');
  return '';
}

/** A body that stays open after its first half. */
function halfOf(payload: unknown, reply: FastifyReply): Readable {
  reply.removeHeader('content-length');
  const whole = Buffer.from((payload ?? '') as string | Buffer);
  const body = new Readable({ read: () => undefined });
  body.push(whole.subarray(0, Math.ceil(whole.length / 2)));
  return body;
}

/** Lets checks decide what the school answers, and see what it was asked. */
export function addControl(app: FastifyInstance, school: School): void {
  let rules: Rule[] = [];
  let asked: AskedRequest[] = [];
  const entries = new WeakMap<FastifyRequest, AskedRequest>();
  const afterwards = new WeakMap<FastifyRequest, Rule>();
  const isControl = ({ originalUrl }: FastifyRequest): boolean =>
    originalUrl.startsWith('/control/');

  app.addHook('onRequest', async (request) => {
    if (isControl(request)) return;
    const { method, originalUrl, query, headers } = request;
    const [path = ''] = originalUrl.split('?');
    const entry = { method, path, query, headers, body: null, status: null, time: Date.now() };
    entries.set(request, entry);
    asked.push(entry);
    if (asked.length > MOST_KEPT) asked.shift();
  });

  app.addHook('preValidation', async (request, reply) => {
    const entry = entries.get(request);
    if (!entry) return;
    entry.body = request.body ?? null;
    const rule = rules.find(
      ({ method, path }) =>
        (method?.toUpperCase() ?? request.method) === request.method &&
        matches(path, request.originalUrl),
    );
    if (!rule) return;
    if (rule.times !== undefined && --rule.times <= 0) rules = rules.filter((one) => one !== rule);
    if (rule.works || rule.stall) {
      afterwards.set(request, rule);
      return;
    }
    if (rule.delay) await wait(rule.delay);
    if (rule.drop) {
      reply.hijack();
      request.raw.socket.destroy();
      return reply;
    }
    if (rule.status === undefined && rule.body === undefined) return;
    return reply.code(rule.status ?? 200).send(rule.body);
  });

  app.addHook('onSend', async (request, reply, payload) => {
    const rule = afterwards.get(request);
    if (rule?.delay) await wait(rule.delay);
    if (rule?.drop) request.raw.socket.destroy();
    const answer = rule ? ruled(rule, reply, payload) : payload;
    return rule?.stall ? halfOf(answer, reply) : answer;
  });

  app.addHook('onResponse', async (request, reply) => {
    const entry = entries.get(request);
    if (entry) entry.status = reply.statusCode;
  });

  app.post<{ Body: Rule }>('/control/rules', async ({ body }) => {
    if (typeof body?.path !== 'string') throw new Refusal(400, { error: 'a rule needs a path' });
    rules.push({ ...body });
    return { rules: rules.length };
  });
  app.delete('/control/rules', async () => {
    rules = [];
    return { rules: 0 };
  });
  app.get<{ Querystring: { path?: string } }>('/control/requests', async ({ query: { path } }) =>
    asked.filter((one) => path === undefined || matches(path, one.path)),
  );
  /** As after a first start: no rule, nothing asked, nothing sent. */
  app.post<{ Body?: { iso?: string } }>('/control/reset', async ({ body }) => {
    rules = [];
    asked = [];
    school.reset(body?.iso ? instant(body.iso) : undefined);
    return { now: school.now() };
  });
  app.post<{ Body: { iso?: string } }>('/control/now', async ({ body }) => {
    const now = instant(body?.iso ?? '');
    school.setNow(now);
    return { now };
  });
  /** `{take}`: from now on payments count so many milliseconds later; 0 counts those that wait. */
  app.post<{ Body?: { take?: number } }>('/control/payments', async ({ body }) => {
    const take = Number(body?.take ?? 0);
    school.setPaymentsTake(take);
    return { take };
  });
  /** The address that signs an account in, once. */
  app.get<{ Querystring: { email: string } }>('/control/link', async ({ query: { email } }) => ({
    link: signInLink(school, email),
  }));
  app.get('/control/mails', async () => school.mails());
}

function instant(iso: string): Date {
  const date = new Date(iso);
  if (Number.isNaN(date.getTime())) throw new Refusal(400, { error: 'iso is not a date' });
  return date;
}
