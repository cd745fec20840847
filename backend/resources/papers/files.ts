import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { Refusal } from '../../server/api.ts';
import type { School } from '../../school/school.ts';
import { type Stored, table } from '../../server/store.ts';
import { text } from '../../server/values.ts';

export interface Scan {
  type: string;
  base64: string;
}

export const scans = table<Scan & Stored>('scans');

const HEAVIEST = 5 * 1024 * 1024;
/** How a file of each type begins, in Base64. */
const BEGINNINGS: Record<string, string> = {
  'image/jpeg': '/9j/',
  'image/png': 'iVBORw0KGg',
  'application/pdf': 'JVBERi',
};

/** The file of a data address; refuses what it only claims to be, and what is too heavy. */
export function readScan(dataUrl: unknown): Scan {
  const [, type = '', base64 = ''] = /^data:([\w/]+);base64,(.+)$/.exec(text(dataUrl)) ?? [];
  if (!Object.hasOwn(BEGINNINGS, type) || !base64.startsWith(BEGINNINGS[type]!)) {
    throw new Refusal(422, { message: 'Ce fichier est illisible. Envoie une photo ou un PDF.' });
  }
  if (Buffer.byteLength(base64, 'base64') > HEAVIEST) {
    throw new Refusal(406, { message: 'Ce fichier dépasse 5 Mo. Envoie un fichier plus léger.' });
  }
  return { type, base64 };
}

/** Gives the file's name, which nobody can guess. */
export function saveScan(school: School, account: string, scan: Scan): string {
  return school.list(scans, account).save({ ...scan, id: `${account}-${randomUUID()}` }).id;
}

export const scanUrl = (origin: string, id: string): string => `${origin}/media/papers/${id}`;

/** The files themselves, which a browser opens without any header of ours. */
export function serveScans(app: FastifyInstance, school: School): void {
  app.get<{ Params: { id: string } }>('/media/papers/:id', async ({ params: { id } }, reply) => {
    const scan = school.list(scans, id.split('-')[0]).get(id);
    if (!scan) return reply.code(404).send({ msg: 'Document inconnu' });
    reply.headers({ 'cache-control': 'no-store', 'x-content-type-options': 'nosniff' });
    return reply.type(scan.type).send(Buffer.from(scan.base64, 'base64'));
  });
}
