import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { contentPolicy, headers } from '../../tools/page-headers.ts';
import { findFile, type FoundFile } from './files.ts';

const brotli = promisify(brotliCompress);
const zip = promisify(gzip);
const PACKABLE = /^text\/|json|svg|wasm/;
/** `main-AB12CD34.js`, `chunk-Cfq_6R-f.js`: another content has another name. */
const HASHED = /-(?=[\w-]*[A-Z0-9])[\w-]{8}\.\w+$/;
/** Drawings that may be a day old; a new icon is missed at once, and all of them are one file. */
const DRAWN = /\/quorna-assets\/(?!icons\/).+\.svg$/;
const NOT_BUILT = 'L’application n’est pas encore construite : lance « npm run build ».';

/** Where the school has its web sites here. */
const SCHOOL = 'http://localhost:* http://*.localhost:*';

type Packing = 'br' | 'gzip' | null;

function packingFor(file: FoundFile, accepted: string): Packing {
  if (!PACKABLE.test(file.type) || file.stats.size < 500) return null;
  return /\bbr\b/.test(accepted) ? 'br' : /\bgzip\b/.test(accepted) ? 'gzip' : null;
}

/** How long browsers may keep it without asking. */
function caching(path: string): string {
  if (HASHED.test(path)) return 'public, max-age=31536000, immutable';
  return DRAWN.test(path) ? 'public, max-age=86400' : 'no-cache';
}

async function packed(path: string, packing: Packing): Promise<Buffer> {
  const content = await readFile(path);
  // Level 9 takes a tenth of the time of the highest one and gives 3 % more.
  const quality = { [constants.BROTLI_PARAM_QUALITY]: 9 };
  if (packing === 'br') return brotli(content, { params: quality });
  return packing === 'gzip' ? zip(content, { level: 9 }) : content;
}

/** Answers with the built application; every address without a file ending is one of its pages. */
export function applicationIn(
  folder: string,
  { compress = true } = {},
): (request: FastifyRequest, reply: FastifyReply) => Promise<FastifyReply> {
  const contents = new Map<string, Promise<Buffer>>();
  return async (request, reply) => {
    const [path = '/'] = request.url.split('?');
    const isPage = !/\.[a-z0-9]+$/i.test(path);
    const file = await findFile(folder, isPage ? '/index.html' : path);
    if (!file) {
      const text = existsSync(join(folder, 'index.html')) ? 'Fichier introuvable' : NOT_BUILT;
      return reply.code(404).type('text/plain; charset=utf-8').send(text);
    }
    const accepted = compress ? (request.headers['accept-encoding'] ?? '') : '';
    const packing = packingFor(file, accepted);
    const version = `${file.stats.mtimeMs.toString(36)}-${file.stats.size}-${packing}`;
    const etag = `"${version}"`;
    reply.headers({
      ...headers,
      etag,
      vary: 'Accept-Encoding',
      'cache-control': caching(path),
    });
    if (isPage) {
      const page = await readFile(file.path, 'utf8');
      reply.header('content-security-policy', contentPolicy(page, path, SCHOOL));
    }
    if (request.headers['if-none-match'] === etag) return reply.code(304).send();
    if (packing) reply.header('content-encoding', packing);

    const key = `${file.path} ${version}`;
    let content = contents.get(key);
    if (!content) contents.set(key, (content = packed(file.path, packing)));
    return reply.type(file.type).send(await content);
  };
}
