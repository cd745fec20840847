import type { FastifyInstance } from 'fastify';
import type { School } from '../school.ts';
import { embeddedScript } from './embedded.ts';
import { inAppScript } from './in-app.ts';
import { messageButtons } from './messages.ts';

/** A web site, at `http://NAME.localhost` on the port of the application. */
export interface Site {
  name: 'ecole' | 'ancien' | 'autre';
  title: string;
  /** Says what the site is for, at every address that has no page of its own. */
  about: string;
  addPages(pages: FastifyInstance, school: School): void;
}

/** The address of a site, from that of the application or of another site. */
export function siteOrigin(origin: string, name: Site['name'] | 'application'): string {
  const { protocol, port } = new URL(origin);
  const host = name === 'application' ? 'localhost' : `${name}.localhost`;
  return `${protocol}//${host}${port && `:${port}`}`;
}

const escaped = (text: string): string =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Markup made by `html`. */
export class Markup {
  readonly source: string;
  constructor(source: string) {
    this.source = source;
  }
}

/** Markup with outside text in it, which stays text. */
export function html(parts: TemplateStringsArray, ...values: (string | Markup)[]): Markup {
  const filled = values.map((value) => (value instanceof Markup ? value.source : escaped(value)));
  return new Markup(String.raw({ raw: parts }, ...filled));
}

/** A whole page in the plain look of the school's web sites. */
export function page(title: string, content: Markup): string {
  return html`<!doctype html>
    <html lang="fr">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        ${new Markup(inAppScript + embeddedScript)}
        <style>
          body {
            max-width: 40rem;
            margin: 3rem auto;
            padding: 0 1rem;
            font: 1.1rem/1.5 sans-serif;
          }
          input,
          button {
            display: block;
            margin: 0.3rem 0 1rem;
            padding: 0.6rem;
            font: inherit;
          }
          :not(.embedded) > body .messages {
            display: none;
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        ${content}
      </body>
    </html> `.source;
}

export function serveSite(pages: FastifyInstance, school: School, site: Site): void {
  pages.addHook('onRequest', async (_request, reply) => {
    reply.type('text/html; charset=utf-8');
  });
  site.addPages(pages, school);
  for (const url of ['/', '/*']) {
    pages.get(url, async (request) =>
      page(
        site.title,
        html`<p>${site.about}</p>
          ${messageButtons(request)}`,
      ),
    );
  }
}
