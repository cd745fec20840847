import { environment } from '../../../environments/environment';
import type { QueryParameters, RequestOptions } from './http-service';

/** The address as the browser will ask for it. */
export function absolute(address: string): URL {
  return new URL(address, document.baseURI);
}

export function withQuery(address: URL, query: QueryParameters = {}): URL {
  const url = new URL(address);
  const given = Object.entries(query).filter(([, value]) => value !== null && value !== undefined);
  if (given.length === 0) return url;
  const pairs = given.map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value!)}`,
  );
  url.search = [url.search.slice(1), ...pairs].filter(Boolean).join('&');
  return url;
}

/** Null for what is no address; without a base, for what is no whole one. */
export function urlOf(text: string, base?: string): URL | null {
  try {
    return new URL(text, base);
  } catch {
    return null;
  }
}

/** A secure page of the school's domain; not what only looks like one. */
export function inSchoolDomain({ protocol, hostname }: URL): boolean {
  const { schoolDomain } = environment;
  return protocol === 'https:' && !!schoolDomain && `.${hostname}`.endsWith(`.${schoolDomain}`);
}

/** One of the school's own servers: only they get our signature and the student's token. */
export function isOwnServer(url: URL): boolean {
  const { cmsBase, zazBase, token_auth_config } = environment;
  return [cmsBase, zazBase, ...Object.values(token_auth_config)].some((base) => liesIn(url, base));
}

export function liesIn(url: URL, base: string): boolean {
  const { origin, pathname } = absolute(base);
  const folder = pathname.endsWith('/') ? pathname : `${pathname}/`;
  return url.origin === origin && `${url.pathname}/`.startsWith(folder);
}

/** The main API with its version, such as "/api/v1". */
export const accountBase = (version: string = environment.apiVersion): string =>
  `${environment.token_auth_config.apiBase}/v${version}`;

/** The theory-content API with its version. */
export const contentBase = (version: string = environment.apiVersion): string =>
  `${environment.zazBase}/v${version}`;

/**
 * Nobody has seen yet whether the servers want the parameters of these requests signed. Should they
 * answer one with 401, "attached" goes here in place of "query".
 */
const PARAMETERS_GO = {
  check_email: 'query',
  cities: 'query',
  nearest_active_locations: 'query',
  anonymous_recommendations: 'query',
} satisfies Record<string, 'query' | 'attached'>;

export function lookUp(
  request: keyof typeof PARAMETERS_GO,
  parameters: QueryParameters,
): Pick<RequestOptions, 'query' | 'attached'> {
  return { [PARAMETERS_GO[request]]: parameters };
}

/** A piece of a path that came from outside. */
export const segment = (value: string | number): string => encodeURIComponent(String(value));
