/*
 * Carries a visitor through the purchase funnel: first the list of steps, then the content of one
 * step at a time, with prices that follow the answers so far. No step is saved here, so the
 * earlier answers have to come along with the request. They choose the baskets, and the baskets
 * give both the hours on offer and the summary of the purchase. A separate route recommends offers
 * from a zip code without going through the steps.
 */
import { randomUUID } from 'node:crypto';
import { isAutomatic } from '../../src/app/core/records/gearbox.ts';
import { type Call, Refusal, type Resource } from '../server/api.ts';
import {
  ANY,
  type Contract,
  GEARBOX,
  inAnyCase,
  NO_BODY,
  optional,
  WHOLE,
} from '../server/contract.ts';
import { departmentOf } from '../school/places.ts';
import { type Basket, basketsFor, hoursIn, isLicencePack } from '../school/recommendations.ts';
import { WELCOME_COUPON, zoneName } from '../school/recommendations.ts';
import { siteOrigin } from '../sites/origin.ts';
import { text } from '../server/values.ts';
import { priceAt } from './offers.ts';
import { euros } from './payments.ts';

const QUESTIONS = ['location', 'already_code', 'no_code', 'already_drive'];
const LOGIN = ['email', 'password', 'reset_password', 'sign_up'];
/**
 * entries lists password and sign_up under login, while here they are slugs of their own; email
 * and reset_password are not, and get a 404.
 */
const NODES = [...QUESTIONS, 'select_hour', 'login', 'password', 'sign_up', 'save_data'];
const HOURS = ['hour', 'hour_pack'];
/** Its hours are picked too, and then bought one by one. */
const SMALL_PACK = 'small_pack';

const ENTRY: Contract = {
  query: {
    user_id: optional(WHOLE),
    gearbox_type: optional(ANY),
    offer_type: ANY,
    quantity: optional(ANY),
  },
};
const NODE: Contract = {
  body: {
    slug: 'string',
    user_id: ['string', 'null'],
    previous_questions_answers: ['object', 'absent'],
    gearbox_type: 'string',
    offer_type: 'string',
    quantity: ['string', 'number', 'absent'],
  },
};
const WISH: Contract = {
  query: {
    zipcode: /^\d{5}$/,
    offer_type: /^(big_pack|hour|hour_pack)$/,
    gearbox_type: inAnyCase(GEARBOX),
    has_code: /^(true|false)$/,
    quantity: /^0$/,
  },
};

type Answers = Partial<Record<string, Record<string, unknown>>>;

/**
 * An offer priced at 50 and taken 4 times costs 200.
 */
const priceOf = ({ offer, units }: Basket, now: Date) => priceAt(offer.attributes, now) * units;

function ownId({ student }: Call, given: unknown): void {
  // A request without an id passes, as a guest has none; a given one must be that of the student
  // who is signed in.
  if (given === null || given === undefined || text(given) === student?.id) return;
  throw new Refusal(403, { error: 'Ce compte n’est pas le tien.' });
}

function entries(call: Call) {
  const { offer_type = '', user_id } = call.query;
  ownId(call, user_id);
  const questions = offer_type.startsWith('code') ? [] : QUESTIONS;
  const slugs = [...HOURS, SMALL_PACK].includes(offer_type)
    ? [...questions, 'select_hour']
    : questions;
  // Offer type hour without a user_id gives nine entries: four questions, select_hour as the
  // fifth, then four login steps. With a user_id the login steps fall away, and a type that starts
  // with code skips the questions.
  const all = [
    ...slugs.map((slug) => ({ slug, sub_slug: null })),
    ...(user_id ? [] : LOGIN).map((sub_slug) => ({ slug: 'login', sub_slug })),
  ];
  return { data: all.map((entry, i) => call.forms.sparse({ order: i + 1, ...entry })) };
}

function legalText({ origin }: Call) {
  const link = (key: string, value: string, path: string) => {
    return { key, value, link: siteOrigin(origin, 'ecole') + path, target: '_blank' };
  };
  // Each ##key## in the text needs a placeholder with the same key.
  return {
    text: 'J’accepte les ##cgv## et la ##privacy_policy##',
    placeholders: [
      link('cgv', 'conditions générales', '/sales_terms/show'),
      link('privacy_policy', 'politique de confidentialité', '/politique-confidentialite'),
    ],
  };
}

function node(call: Call) {
  const { body, params, school, forms, now } = call;
  const slug = params['slug'] ?? '';
  if (!NODES.includes(slug) || body['slug'] !== slug) throw new Refusal(404, { error: 'No node' });
  ownId(call, body['user_id']);
  const answers = (body['previous_questions_answers'] ?? {}) as Answers;
  const legal = slug === 'sign_up' ? { legal_text: legalText(call) } : null;
  // The second funnel knows its offer, and keeps its own data layer.
  if (answers['locationv2']) return { data: legal, datalayer: null };

  const zipcode = text(answers['location']?.['zipcode']);
  const offerType = text(body['offer_type']);
  // Compared with true itself, so the string 'true' or a missing answer counts as not having the
  // code.
  const hasCode = answers['already_code']?.['zaz_obtained'] === true;
  const gearbox = text(body['gearbox_type']);
  const picksHours = slug === 'select_hour' || Boolean(answers['select_hour']);
  // Once hours are picked, small_pack is looked up as hour, while hour_pack stays what it is.
  const sold = picksHours && !HOURS.includes(offerType) ? 'hour' : offerType;
  const baskets = basketsFor(school, { zipcode, offerType: sold, gearbox, hasCode });
  // Without a quantity Number gives NaN, which equals nothing, so the first basket is taken. An
  // empty list leaves basket undefined, and the summary with it.
  const basket = baskets.find((one) => hoursIn(one) === Number(body['quantity'])) ?? baskets[0];
  const selection = baskets.map((one) => ({
    resume_text: `${hoursIn(one)} ${hoursIn(one) > 1 ? 'heures' : 'heure'}`,
    price: euros(priceOf(one, now)),
    quantity: hoursIn(one),
  }));
  const department = departmentOf(zipcode);
  const summary = basket && {
    offer_id: forms.either(Number(basket.offer.id), basket.offer.id),
    title: basket.offer.attributes.title,
    price: priceOf(basket, now),
    prefecture: zoneName(department),
    list: basket.offer.attributes.key_points ?? [basket.offer.attributes.description],
  };
  // offer_type is the type that was asked for, not the one in sold: a small_pack is still reported
  // as such.
  const datalayer = {
    products_info: [{ offer_id: summary?.offer_id, offer_type: offerType, price: summary?.price }],
    driving_department: department?.number ?? null,
    user_environement: 'web_app',
    referrer: null,
  };
  // legal is null except for sign_up, so steps other than that and select_hour get null as data.
  return {
    data: slug === 'select_hour' ? { selection } : legal,
    datalayer: forms.either(datalayer, null),
    resume_purchase_info: summary && forms.sparse(summary),
  };
}

function recommendations({ query, school, forms, now }: Call) {
  const { zipcode = '', offer_type: offerType = '', gearbox_type: gearbox = '', has_code } = query;
  const department = departmentOf(zipcode);
  // Five digits satisfy the contract without having to belong to a known department.
  if (!department) throw new Refusal(422, { error: 'zipcode is unknown' });
  const wish = { zipcode, offerType, gearbox, hasCode: has_code === 'true' };
  // offer_amount is the price of one unit, with the count beside it in quantity; the summary in
  // node multiplies the two.
  const offers = basketsFor(school, wish).map(({ offer: { id, attributes }, units }) =>
    forms.sparse({
      id: forms.either(Number(id), id),
      name: offerType === 'hour_pack' ? `Pack ${attributes.credits} heures` : attributes.name,
      title: offerType === 'hour' ? 'Conduite' : attributes.title,
      offer_type: offerType,
      offer_amount: forms.number(priceAt(attributes, now)),
      quantity: units,
      offer_hours: attributes.credits,
      offer_content: isLicencePack(attributes) ? 'big_pack' : offerType,
      training_type: isAutomatic(attributes.offer_credit_type) ? 'automatique' : 'manuel',
      department: zoneName(department),
      key_points: attributes.key_points?.join('\r\n') ?? null,
      eligible_coupons: isLicencePack(attributes) ? [WELCOME_COUPON] : [],
    }),
  );
  return { data: { guest_uid: `g-${randomUUID()}`, offers } };
}

export const funnelsResource: Resource = (routes) => {
  routes.anyone('GET /v3/tunnel/entry', ENTRY, entries);

  routes.anyone('PUT /v3/tunnel/nodes/:slug', NODE, node);

  // Nothing is stored here: the id is fresh on each call.
  routes.student('POST /v3/carts', NO_BODY, ({ forms }) =>
    forms.unread({ data: { id: randomUUID(), type: 'cart' } }),
  );

  routes.anyone('GET /v3/driving_offers/anonymous_recommendations', WISH, recommendations);
};
