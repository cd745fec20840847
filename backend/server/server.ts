import Fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import { fileURLToPath } from 'node:url';
import { Refusal, serveApi } from './api.ts';
import { applicationIn } from './application.ts';
import { addControl } from './control.ts';
import { serveGeography } from '../geo/serve-geography.ts';
import { followBuilds } from './live.ts';
import { serveMedia } from './media.ts';
import { addOfficeControl } from '../school/office.ts';
import { resources } from '../resources/index.ts';
import { serveScans } from '../resources/papers/files.ts';
import { servePictures } from '../resources/pictures.ts';
import { serveCourseDrawings } from '../resources/theory/course.ts';
import { serveDrawings } from '../resources/theory/drawings.ts';
import { School } from '../school/school.ts';
import { seed } from '../seed/index.ts';
import { sites } from '../sites/index.ts';
import { serveSite } from '../sites/site.ts';
import { Store } from './store.ts';
import { signInLink } from '../school/tokens.ts';

export interface ServerOptions {
  /** The data file; without one the data live as long as the server. */
  data?: string;
  /** Starts with the seed data, whatever the file holds. */
  fresh?: boolean;
  /** The folder of the built application. */
  site?: string;
  /** Answers `/control/…`, for checks. */
  control?: boolean;
  /** Reloads open pages when the application was built anew. */
  live?: boolean;
  /** Says nothing about addresses that nobody answers. */
  quiet?: boolean;
  /** Answers in the rarer of the forms that the servers use. */
  otherForms?: boolean;
}

export interface Server extends FastifyInstance {
  /** An address of the application, from its first slash, that signs this account in once. */
  createSignInLink(email: string): string;
}

const inRepository = (path: string): string =>
  fileURLToPath(new URL(`../../${path}`, import.meta.url));
export const DEFAULT_SITE = inRepository('dist/quorna/browser');

/** The school's servers: API, media, web sites and the application, each at its address. */
export function createServer(options: ServerOptions = {}): Server {
  const store = new Store(options.data ?? ':memory:');
  if (options.fresh) store.clear();
  const school = new School(store, seed);

  const app = Fastify({
    bodyLimit: 40 * 1024 * 1024,
    forceCloseConnections: true,
    routerOptions: { ignoreTrailingSlash: true, maxParamLength: 500 },
    // The web sites are folders inside; outside they are hosts.
    rewriteUrl: ({ url = '/', headers }) => {
      const site = sites.find(({ name }) => headers.host?.startsWith(`${name}.localhost`));
      return site ? `/@${site.name}${url}` : url;
    },
  });
  app.addHook('onClose', async () => store.close());

  // A request without a body may still call it JSON.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, body, done) => {
    try {
      done(null, body === '' ? null : JSON.parse(String(body)));
    } catch {
      done(new Refusal(400, { errors: ['Le corps de la requête n’est pas du JSON.'] }));
    }
  });
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, new URLSearchParams(String(body))),
  );
  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(`${named(request)} failed:`, error);
    return reply
      .code(status)
      .send({ errors: [status >= 500 ? 'Erreur du serveur' : error.message] });
  });

  if (options.control) addControl(app, school);
  if (options.control) addOfficeControl(app, school);
  app.register(
    async (api) => {
      serveApi(api, school, resources, options.otherForms);
      const unknown = async (request: FastifyRequest): Promise<never> => {
        if (!options.quiet) console.warn(`Nobody answers ${named(request)}`);
        throw new Refusal(404, { errors: ['Adresse inconnue'] });
      };
      for (const method of ['GET', 'POST', 'PUT', 'DELETE']) {
        api.route({ method, url: '/*', handler: unknown });
      }
    },
    { prefix: '/api' },
  );
  const application = options.site ?? DEFAULT_SITE;
  const inApplication = applicationIn(application, { compress: !options.live });
  serveMedia(app, inRepository('backend/bank/media'), inApplication);
  servePictures(app, school);
  serveScans(app, school);
  serveDrawings(app);
  serveGeography(app);
  serveCourseDrawings(app);
  for (const site of sites) {
    app.register(async (pages) => serveSite(pages, school, site), { prefix: `/@${site.name}` });
  }
  if (options.live) followBuilds(app, application);
  app.get('/*', inApplication);

  const server = app as unknown as Server;
  server.createSignInLink = (email) => signInLink(school, email);
  return server;
}

/** Method and path: a query may hold a secret. */
function named({ method, originalUrl }: FastifyRequest): string {
  return `${method} ${originalUrl.split('?')[0]}`;
}
