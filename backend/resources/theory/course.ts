import type { FastifyInstance } from 'fastify';
import type { Resource } from '../../server/api.ts';
import { course, courseDrawing, lessonDocument } from '../../course/documents.ts';

/** The whole course in one answer, the same for everybody. */
export const courseResource: Resource = (routes) => {
  routes.anyone('GET /v1/zaz_lessons', ({ origin }) => ({
    data: course.map((lesson) => lessonDocument(lesson, origin)),
  }));
};

/** The paragraphs' pictures, in every size. */
export function serveCourseDrawings(app: FastifyInstance): void {
  app.get<{ Params: { name: string } }>('/media/courses/:size/:name', async (request, reply) => {
    const svg = courseDrawing(request.params.name.replace(/\.svg$/, ''));
    if (!svg) return reply.code(404).send({ errors: ['Image inconnue'] });
    // A phone without a network still shows what it has seen within the week.
    reply.header('cache-control', 'public, max-age=604800');
    return reply.type('image/svg+xml').send(svg);
  });
}
