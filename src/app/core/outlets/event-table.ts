/*
 * Holds the table that says, for each event name, what the tag manager, analytics and attribution
 * are told. A row pairs an outlet's own event name with a function that picks the extras out of
 * the payload. `translated` finds the row, runs those functions on the payload and returns plain
 * names and records, so that senders needn't know the table. A new event needs only a new row
 * here.
 */
import type { AttributionTokens } from '../../../environments/build-values';
import { itemProperties, serieProperties, type Properties } from './event-properties';
import type { StatsEvent } from './stats-service';

/**
 * `extra` is already worked out here, whereas a `Row` still holds the function that makes it.
 */
interface Told {
  name: string;
  extra: Properties | null;
}

/** What one event is to each outlet; one that ignores it has no entry. */
export interface Translation {
  tags?: Told;
  analytics?: Told;
  attribution?: keyof AttributionTokens;
}

/**
 * Null means that the event has nothing to add to the student and the environment.
 */
type Extra = (payload: Properties) => Properties | null;

interface Row {
  tags?: readonly [name: string, extra: Extra];
  analytics?: readonly [name: string, extra: Extra];
  attribution?: keyof AttributionTokens;
}

const nothing: Extra = () => null;
/**
 * Hands over the payload object itself, not a copy, so outlets must not change it.
 */
const whole: Extra = (payload) => payload;
/**
 * The item is nested in the payload under `item`; a payload without it makes `itemProperties`
 * throw.
 */
const item: Extra = ({ item }) => itemProperties(item);
const serie: Extra = ({ serie }) => serieProperties(serie);
/** "pageName=page": the field `page` under another name. */
const fields =
  (names: string): Extra =>
  (payload) =>
    Object.fromEntries(
      names.split(' ').map((pair) => {
        // 'pageName=page' gives name 'pageName' and field 'page'. 'loadTime' has no second part,
        // so the default makes the field 'loadTime' too. A field that the payload lacks becomes an
        // undefined value.
        const [name = '', field = name] = pair.split('=');
        return [name, payload[field]];
      }),
    );

/**
 * Tags and analytics get the same name, and each runs `extra` for itself.
 */
const both = (name: string, extra: Extra, attribution?: keyof AttributionTokens): Row => ({
  tags: [name, extra],
  analytics: [name, extra],
  ...(attribution ? { attribution } : {}),
});
const tagsOnly = (name: string, extra: Extra): Row => ({ tags: [name, extra] });

/**
 * Kept as a string so that the next line can add a field to it; analytics gets this shorter list,
 * the tag manager the longer one.
 */
const page = 'pageName=page loadTime products_info driving_department';
const wholePage = fields(`${page} user_environement`);

/**
 * The keys must match the `name` of the events that are sent. An outlet left out of a row hears
 * nothing of that event: the 'big_pack' rows reach attribution only.
 */
const table: Record<string, Row | undefined> = {
  'user:register': {
    tags: ['sign_up', fields('sign_up_geo=isSignUpGeo sign_up_optin')],
    analytics: ['sign_up', whole],
  },
  'user:login': both('login', nothing, 'login'),
  'user:logout': both('logout', nothing),
  'page:view': { tags: ['Pageview', wholePage], analytics: ['Pageview', fields(page)] },
  'page:recap': tagsOnly('BasketPage', wholePage),
  'page:redirect': both('redirect', fields('page_redirect=pageRedirect')),
  'page:tunnel': both('add_to_cart', whole),
  'modal:view': both('modal_view', fields('pageName=page referer')),
  'modal:unview': both('modal_unview', fields('pageName=page')),
  'session:started': both('serie_session_started', serie),
  'session:completed': both('serie_session_completed', serie),
  'item:viewed': both('view_item', item),
  'item:clicked': both('clicked_item', item),
  'button:click': both('button_click', fields('category label')),
  'init:sync_zaz': both(
    'synchro_offline',
    fields('nbSeriesToSynchro nbSeriesSynchronized loadTime'),
  ),
  'modal:display_cpf': both('cpf_subscription_display', whole, 'cpfDisplay'),
  'modal:start_cpf': both('cpf_subscription_starts', whole, 'cpfStart'),
  'user:code_exam_booked': both('code_exam_booked', nothing, 'codeExamBooked'),
  'user:ios_consent': both('ios_consent', whole),
  'lessons:map_dispo_alert': tagsOnly('map_dispo_alert', whole),
  'item:neph_card_click': tagsOnly('neph_card_click', whole),
  'lessons:teacher_not_found': tagsOnly('teacher_not_found', whole),
  'item:elearning_card_click': tagsOnly('elearning_card_click', nothing),
  'add_to_cart:big_pack': { attribution: 'bigPackCart' },
  'initiate_checkout:big_pack': { attribution: 'bigPackCheckout' },
  'initiate_checkout:hours': { attribution: 'hoursCheckout' },
};

export function translated({ name, payload = {} }: StatsEvent): Translation {
  // A name without a row is no error: all three entries come out undefined and no outlet is told.
  const row = table[name];
  // With the payload {pageRedirect: 'home'}, 'page:redirect' becomes the name 'redirect' and the
  // extra {page_redirect: 'home'}.
  const told = (cell: Row['tags']) => cell && { name: cell[0], extra: cell[1](payload) };
  return { tags: told(row?.tags), analytics: told(row?.analytics), attribution: row?.attribution };
}
