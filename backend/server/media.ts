import { createReadStream } from 'node:fs';
import type { FastifyInstance, RouteHandlerMethod } from 'fastify';
import { findFile } from './files.ts';

/** The smallest picture, filled up to the size by which the application measures its network. */
const SPEED_TEST = Buffer.alloc(367_000);
SPEED_TEST.write(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
  'base64',
);

/** First and last byte of a `Range` header; null for another form, undefined outside the file. */
export function rangeOf(
  header: string | undefined,
  size: number,
): [number, number] | null | undefined {
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!first && !last) return null;
  const start = first ? Number(first) : Math.max(size - Number(last), 0);
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? [start, end] : undefined;
}

/**
 * Pictures, sounds and videos; players ask for sounds and videos in pieces. The application's build
 * keeps its fonts under the same address: `otherwise` answers for them.
 */
export function serveMedia(
  app: FastifyInstance,
  folder: string,
  otherwise: RouteHandlerMethod,
): void {
  app.get('/media/speed-test.png', async (_request, reply) =>
    reply.header('cache-control', 'no-store').type('image/png').send(SPEED_TEST),
  );

  app.get('/media/*', async function (request, reply) {
    const [path = ''] = request.url.slice('/media'.length).split('?');
    const file = await findFile(folder, path);
    if (!file) return otherwise.call(this, request, reply);
    const { size, mtimeMs } = file.stats;
    const etag = `"${mtimeMs.toString(36)}-${size}"`;
    reply.headers({
      etag,
      'accept-ranges': 'bytes',
      'cache-control': 'public, max-age=3600',
      'access-control-allow-origin': '*',
    });
    if (request.headers['if-none-match'] === etag) return reply.code(304).send();
    reply.type(file.type);

    const range = rangeOf(request.headers.range, size);
    if (range === undefined) {
      return reply.code(416).header('content-range', `bytes */${size}`).send();
    }
    const [start, end] = range ?? [0, size - 1];
    reply.header('content-length', end - start + 1);
    if (range) reply.code(206).header('content-range', `bytes ${start}-${end}/${size}`);
    return reply.send(size ? createReadStream(file.path, { start, end }) : '');
  });
}
