import type { Site } from './site.ts';

/** The address of a site, from that of the application or of another site. */
export function siteOrigin(origin: string, name: Site['name'] | 'application'): string {
  const { protocol, port } = new URL(origin);
  const host = name === 'application' ? 'localhost' : `${name}.localhost`;
  return `${protocol}//${host}${port && `:${port}`}`;
}
