/*
 * Asks the server for the funnel's screens, for the content of one screen and for a cart. Both
 * fetches fill in the same defaults, answer without a request when offline, and turn a successful
 * answer with unusable content into a failure, so a caller checks ok before using the value.
 * startTunnel passes its result on unchanged.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../core/debug/trace-methods';
import { ServiceError } from '../core/errors/service-error';
import { HttpService } from '../core/http/http-service';
import { accountBase, segment } from '../core/http/own-servers';
import { NetworkService } from '../core/network/network-service';
import { dataOf } from '../core/records/documents';
import { failure, success, type Result } from '../core/result';
import { CurrentStudent } from '../core/student/current-student';
import type { Product, TunnelEntry, TunnelNode } from './tunnel-contract';

const NAME = 'fetchTunnelEntry Service';
/** What is sold, and for how much: nobody goes on without it. */
const NEEDED = ['select_hour', 'save_data'];
/**
 * For an answer that arrived but can't be used. The answer goes along in the error.
 */
const unusable = (name: string, answer: unknown) =>
  failure(new ServiceError('E301', `${name} data failed`, answer));

/**
 * The || replaces empty text and 0 as well as null: a product with null, null and 0 gives 'bvm',
 * 'big_pack' and an undefined quantity.
 */
const described = ({ gearboxType, offerType, quantity }: Product) => ({
  gearbox_type: gearboxType || 'bvm',
  offer_type: offerType || 'big_pack',
  quantity: quantity || undefined,
});

/** What both funnels ask of the server. */
@TraceMethods('TunnelPaiementService', { secret: ['fetchTunnelNodes'] })
@Service()
export class TunnelPaiementService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #student = inject(CurrentStudent);

  /** The screens that this student is to see; none without network. */
  async fetchTunnelEntry(product: Product): Promise<Result<readonly TunnelEntry[]>> {
    // Counts as a success, so the result alone does not tell a caller whether the network was
    // missing or the list was empty.
    if (this.#network.isOffline()) return success([]);
    const { gearbox_type, offer_type, quantity } = described(product);
    // For 'code_premium' the gearbox is sent as null, which also overrides the default 'bvm' from
    // described().
    const query = {
      user_id: this.#userId,
      gearbox_type: offer_type === 'code_premium' ? null : gearbox_type,
      offer_type,
      quantity,
    };
    const options = { query, name: NAME };
    const answer = await this.#http.get(`${accountBase('3')}/tunnel/entry`, options);
    if (!answer.ok) return answer;
    const entries = dataOf(answer.value);
    // Only the list itself is checked, not the entries in it.
    return Array.isArray(entries) ? success(entries) : unusable(NAME, answer.value);
  }

  /** Hands in the answers so far, for the content of a screen; a question does without it offline. */
  async fetchTunnelNodes(
    slug: string,
    product: Product,
    answers?: object,
    { quietly = false } = {},
  ): Promise<Result<TunnelNode>> {
    if (this.#network.isOffline()) {
      // The empty node has neither data nor datalayer, so callers have to manage without both.
      return NEEDED.includes(slug) ? failure(ServiceError.offline(NAME)) : success({});
    }
    const body = {
      slug,
      user_id: this.#userId,
      previous_questions_answers: answers,
      ...described(product),
    };
    const address = `${accountBase('3')}/tunnel/nodes/${segment(slug)}`;
    const answer = await this.#http.put<TunnelNode>(address, body, {
      name: NAME,
      reads: true,
      quietly,
    });
    // An ok answer without content becomes a failure, so that callers may read a member such as
    // value.datalayer once they have checked ok.
    return answer.ok && !answer.value ? unusable(NAME, answer.value) : answer;
  }

  /** Opens a cart for the student who is signed in. */
  startTunnel(): Promise<Result<unknown>> {
    const options = { name: 'startTunnel', quietly: true };
    // Sends no body and does not check for a guest, so the caller has to do that first, as the
    // second funnel does in start().
    return this.#http.post(`${accountBase('3')}/carts`, undefined, options);
  }

  get #userId(): string | null {
    // Both fetches send this, so for a guest the server gets null instead of an id.
    return this.#student.isGuest() ? null : this.#student.remoteId;
  }
}
