/*
 * Serves question pictures as SVG and sends requests for films on to an address without a size.
 * Neither route reads the size, so every size gets the same content.
 */
import type { FastifyInstance } from 'fastify';
import { drawing, type Place } from '../../bank/documents.ts';

/** The questions' pictures, drawn when they are first asked for, and their films, each in every size. */
export function serveDrawings(app: FastifyInstance): void {
  app.get<{ Params: { name: string } }>('/media/questions/:size/:name', async (request, reply) => {
    // "12-reponse.svg" asks for place "reponse" of question 12. A name of another shape leaves the
    // id empty.
    const [, id = '', place = '1'] = /^(\d+)-(1|2|reponse)\.svg$/.exec(request.params.name) ?? [];
    const svg = drawing(id, place as Place);
    if (!svg) return reply.code(404).send({ errors: ['Image inconnue'] });
    reply.headers({
      'cache-control': 'public, max-age=3600',
      'access-control-allow-origin': '*',
    });
    return reply.type('image/svg+xml').send(svg);
  });
  // The name arrives decoded, so it is encoded again to stay one segment of the path.
  app.get<{ Params: { name: string } }>('/media/video/:size/:name', async (request, reply) =>
    reply.redirect(`/media/video/${encodeURIComponent(request.params.name)}`),
  );
}
