import { createHash } from 'node:crypto';
import { scriptSites } from '../src/environments/trusted-sites.ts';

/** The public site shows them in a frame. */
const MAPS = ['/gmap', '/gmap-new', '/gmap-non-desservies', '/points-de-rendez-vous'];
const INLINE_SCRIPT = /<script(?![^>]*\ssrc=)[^>]*>([^]*?)<\/script>/g;
const OUTSIDE_SCRIPT = /<script[^>]*\ssrc="(https:\/\/[^/"]+)/g;

const found = (page: string, what: RegExp) => [...page.matchAll(what)].map(([, text = '']) => text);
const hash = (text: string) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`;

/** What the host sends with every file. */
export const headers = {
  'Strict-Transport-Security': 'max-age=31536000',
  'X-Content-Type-Options': 'nosniff',
};

/**
 * The `Content-Security-Policy` of a page: no scripts but ours run in it, and only the maps show in frames of
 * others. `page`: the built index.html; `school`: where the school has its web sites.
 */
export function contentPolicy(page: string, path: string, school: string): string {
  const scripts = [
    ...found(page, INLINE_SCRIPT).map(hash),
    ...new Set([...Object.values(scriptSites), ...found(page, OUTSIDE_SCRIPT)]),
  ];
  // Whatever is not a script may come from anywhere; a developer's machine has no certificate.
  const anywhere = school.startsWith('https:') ? 'https:' : `https: ${school}`;
  const policy = {
    'default-src': "'self'",
    'script-src': `'self' ${scripts.join(' ')}`,
    'style-src': "'self' 'unsafe-inline'",
    'font-src': "'self' data:",
    'img-src': `'self' data: blob: ${anywhere}`,
    'media-src': `'self' ${anywhere}`,
    'connect-src': `'self' wss: ${anywhere}`,
    'frame-src': `'self' ${anywhere}`,
    'object-src': "'none'",
    'base-uri': "'self'",
    'form-action': "'self'",
    'frame-ancestors': MAPS.includes(path.replace(/\/$/, '')) ? `'self' ${school}` : "'self'",
  };
  return Object.entries(policy)
    .map((rule) => rule.join(' '))
    .join('; ');
}

/** The same as a table for nginx: see docs/nginx.conf. Only pages have one. */
export function nginxPolicy(page: string, school: string): string {
  const maps = MAPS.join('|').replaceAll('/', '');
  return `map $request_uri $content_policy {
  "~^/(${maps})/?(\\?|$)" "${contentPolicy(page, MAPS[0]!, school)}";
  "~^[^.?]*(\\?|$)" "${contentPolicy(page, '/', school)}";
}
`;
}
