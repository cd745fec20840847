import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import type { Account } from '../school/accounts.ts';
import { Refusal } from '../server/api.ts';
import type { School } from '../school/school.ts';
import { type Stored, table } from '../server/store.ts';

interface Picture extends Stored {
  type: string;
  base64: string;
}

const pictures = table<Picture>('pictures');
const HEAVIEST = 5 * 1024 * 1024;

/** Without a picture the school sends the address of an empty one. */
export function pictureUrl(origin: string, picture: string | null): string {
  return picture
    ? `${origin}/media/students/${picture}`
    : `${origin}/media/students/?missing_avatar.png`;
}

/** Keeps the picture of a data address and gives its new name. */
export function savePicture(school: School, account: Account, dataUrl: string): string {
  const [, type, base64] =
    /^data:(image\/(?:jpeg|png|webp|gif));base64,([\w+/=]+)$/.exec(dataUrl) ?? [];
  if (!type || !base64) throw new Refusal(422, { msg: 'Ce fichier n’est pas une image.' });
  if (base64.length * 0.75 > HEAVIEST)
    throw new Refusal(406, { msg: 'Cette image est trop lourde.' });
  const id = `${account.id}-${randomUUID()}`;
  const own = school.list(pictures, account.id);
  own.clear();
  own.save({ id, type, base64 });
  return id;
}

/** The pictures themselves, which a browser loads without any header of ours. */
export function servePictures(app: FastifyInstance, school: School): void {
  app.get<{ Params: { id: string } }>('/media/students/:id', async (request, reply) => {
    const { id } = request.params;
    const picture = school.list(pictures, id.split('-')[0]).get(id);
    if (!picture) return reply.code(404).send({ msg: 'Image inconnue' });
    reply.headers({
      'cache-control': 'private, max-age=31536000',
      'x-content-type-options': 'nosniff',
    });
    return reply.type(picture.type).send(Buffer.from(picture.base64, 'base64'));
  });
}
