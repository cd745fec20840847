/**
 * A path as our routes have it: links that phones open begin with "/ul/", and whoever writes an address
 * by hand, or joins two pieces, leaves a slash too many.
 */
export const plainPath = (path: string): string =>
  `/${path}/`
    .replace(/\/{2,}/g, '/')
    .replace(/(\/ul)+\//, '/')
    .replace(/(.)\/$/, '$1');
