import type { Call, Resource } from '../server/api.ts';
import { award, badges, idsOf, isEarned, obtain, obtainedBadges } from './earned-badges.ts';

function catalogue({ school, student, now, headers, forms }: Call) {
  const all = school.list(badges).all();
  if (student) {
    award(school, student, now);
    // Only the application on a phone says which device it runs on.
    const onPhone = all.filter(({ name }) => name === 'download_app' && headers['x-device-id']);
    obtain(school, student, idsOf(onPhone), now);
  }
  const own = student ? school.list(obtainedBadges, student.id).all() : [];
  const dates = new Map(own.map(({ id, obtained_at }) => [id, obtained_at]));
  return all.map(({ id, ...attributes }) => ({
    id,
    type: 'badge',
    attributes: forms.sparse({ ...attributes, obtained_at: dates.get(id) ?? null }),
  }));
}

export const badgesResource: Resource = (routes) => {
  /** The whole catalogue; a guest has obtained nothing of it here. */
  routes.anyone('GET /v1/badges', (call) => ({ data: catalogue(call) }));

  /** The student says that a badge is due: it is, unless our records say otherwise. */
  routes.student('GET /v1/badges/:badge/grant_on', ({ school, student, params, now }) => {
    const badge = school.list(badges).get(params['badge']!);
    const granted = Boolean(badge && isEarned(school, student, badge.name) !== false);
    if (badge && granted) obtain(school, student, [badge.id], now);
    return { success: granted };
  });

  /** What a guest earned on a device before signing in. */
  routes.student(
    'POST /v1/badges/grant_on',
    { body: { badges_id: 'array' } },
    ({ school, student, body, now }) => {
      const asked = body['badges_id'] as unknown[];
      const known = school.list(badges);
      const ids = asked.map(String).filter((id) => known.get(id));
      obtain(school, student, ids, now);
      return { success: true };
    },
  );
};
