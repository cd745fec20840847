/*
 * Makes open pages reload after a change in the watched folder. HTML answers get a script that
 * opens an event stream at `/live`; the set of open streams is what the watcher's timer writes to.
 */
import { watch } from 'node:fs';
import type { ServerResponse } from 'node:http';
import type { FastifyInstance } from 'fastify';

const FOLLOW = `new EventSource('/live').onmessage = () => location.reload();`;

/** Reloads every open page when the application was built anew. */
export function followBuilds(app: FastifyInstance, folder: string): void {
  const pages = new Set<ServerResponse>();
  let soon: NodeJS.Timeout | undefined;
  const watcher = watch(folder, () => {
    clearTimeout(soon);
    // Each change restarts the wait, so a burst of writes gives one message, 300 ms after the
    // last.
    soon = setTimeout(() => pages.forEach((page) => page.write('data: built\n\n')), 300);
  });
  app.addHook('onClose', async () => watcher.close());

  app.get('/live.js', (_request, reply) => reply.type('text/javascript').send(FOLLOW));
  app.get('/live', (request, reply) => {
    // From here on Fastify sends no answer itself, and the stream stays open.
    reply.hijack();
    reply.raw.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-cache' });
    reply.raw.write('\n');
    pages.add(reply.raw);
    request.raw.on('close', () => pages.delete(reply.raw));
  });
  app.addHook('onSend', async (_request, reply, content) => {
    const type = String(reply.getHeader('content-type'));
    if (!type.startsWith('text/html') || !Buffer.isBuffer(content)) return content;
    // A length set earlier would not count the added script.
    reply.removeHeader('content-length');
    return content.toString().replace('</body>', '<script src="/live.js"></script></body>');
  });
}
