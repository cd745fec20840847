/*
 * Wraps content into complete pages and registers the routes of one site. serveSite sets the
 * content type for its replies, lets the site add its own pages, then adds a fallback that shows
 * the site's purpose, the requested path and the message buttons. Text reaches a page through html
 * and is escaped there; only the two scripts, as Markup, go in raw.
 */
import type { FastifyInstance } from 'fastify';
import type { School } from '../school/school.ts';
import { embeddedScript } from './embedded.ts';
import { inAppScript } from './in-app.ts';
import { html, Markup } from './markup.ts';
import { messageButtons } from './messages.ts';

/** A web site, at `http://NAME.localhost` on the port of the application. */
export interface Site {
  /**
   * Also the first label of the host name: siteOrigin turns ecole into ecole.localhost.
   */
  name: 'ecole' | 'ancien' | 'autre';
  title: string;
  /** Says what the site is for, at every address that has no page of its own. */
  about: string;
  addPages(pages: FastifyInstance, school: School): void;
}

/**
 * Gives the path without its query in readable form: /impay%C3%A9?x=1 becomes /impayé.
 */
function decodedPath(url: string): string {
  const [path = '/'] = url.split('?');
  try {
    // decodeURIComponent throws on a broken sequence such as a lone %; the path is then shown
    // undecoded rather than failing the page.
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

/** A whole page in the plain look of the school's web sites. */
export function page(title: string, content: Markup): string {
  // The result is a plain string, ready to send. Passed into html again it would be escaped, so
  // nested content has to be Markup.
  return html`<!doctype html>
    <html lang="fr">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        ${new Markup(inAppScript + embeddedScript)}
        <style>
          body {
            max-width: 37.5rem;
            margin: 0 auto;
            padding: 2rem 1rem;
            background: #fdfaf6;
            color: #2a2d34;
            font:
              1rem/1.5 Ubuntu,
              system-ui,
              sans-serif;
          }
          h1 {
            margin: 0 0 1rem;
            font-size: 1.5rem;
            line-height: 1.3;
          }
          a,
          summary {
            color: #0062cc;
          }
          label {
            display: block;
            font-weight: 500;
          }
          input,
          select,
          button,
          .next {
            display: block;
            box-sizing: border-box;
            width: 100%;
            min-height: 3rem;
            margin: 0.25rem 0 1rem;
            padding: 0.75rem 1rem;
            border: 0;
            border-radius: 1rem;
            background: #f1ede8;
            color: inherit;
            font: inherit;
            overflow-wrap: anywhere;
          }
          button,
          .next {
            background: #d24500;
            color: #fff;
            font-weight: 700;
            text-align: center;
            text-decoration: none;
            cursor: pointer;
          }
          .messages button {
            background: #f1ede8;
            color: inherit;
            font-weight: 400;
            text-align: start;
          }
          :focus-visible {
            outline: 3px solid #0062cc;
            outline-offset: 2px;
          }
          li {
            padding: 0.6rem 0;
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
  // Pages are strings, which Fastify would send as text/plain if no type were set. A handler can
  // still replace the type.
  pages.addHook('onRequest', async (_request, reply) => {
    reply.type('text/html; charset=utf-8');
  });
  site.addPages(pages, school);
  // Fastify prefers a more specific route to the wildcard, so this catches only GET addresses that
  // the site left open.
  for (const url of ['/', '/*']) {
    pages.get(url, async (request) =>
      page(
        site.title,
        html`<p>${site.about}</p>
          <p>Page demandée&nbsp;: ${decodedPath(request.originalUrl)}</p>
          ${messageButtons(request)}`,
      ),
    );
  }
}
