import { inject, Service, signal } from '@angular/core';
import { type GearType, gearboxes } from './gearbox';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { accountBase } from '../http/own-servers';
import { NetworkService } from '../network/network-service';
import { success, type Result } from '../result';
import { StorageService } from '../store/storage-service';
import { isRecord } from '../util/json';
import { AccountRecord } from './account-record';
import { LoadProgress } from './load-progress';
import { readAnswer } from './documents';
import { buildOffersFromRawData, type Offer } from './offer';

const NAME = 'Offers Service';
const CATALOGUE = 'offers';
const GEAR_TYPE = 'gearType';

/** What the school sells: to everybody, and to this student. */
@TraceMethods('OffersService')
@Service()
export class OffersService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #network = inject(NetworkService);
  readonly #offers = signal<readonly Offer[]>([]);
  readonly #gearType = signal<GearType | null>(null);
  #newest = 0;

  /** How the last request for the public catalogue went. */
  readonly catalogue = new LoadProgress();
  readonly studentCustomOffersRecord = new AccountRecord({
    address: () => `${accountBase()}/offers/user_custom_offers`,
    key: 'customOffers',
    build: buildOffersFromRawData,
    guestToo: true,
  });

  /** The public catalogue, of the postal code last asked for. */
  get offers(): readonly Offer[] {
    return this.#offers();
  }
  get studentCustomOffers(): readonly Offer[] {
    return this.studentCustomOffersRecord.list();
  }
  /** The gearbox that the student chose on this device, or else the account's. */
  get gearType(): GearType | null {
    return this.#gearType();
  }
  set gearType(chosen: GearType) {
    this.#gearType.set(chosen);
    void this.#storage.set(GEAR_TYPE, chosen);
  }

  async onInit(): Promise<void> {
    this.catalogue.begin();
    const [catalogue, gearType] = await Promise.all([
      this.#storage.get(CATALOGUE),
      this.#storage.get(GEAR_TYPE),
    ]);
    const stored = readAnswer(success(catalogue), buildOffersFromRawData, NAME);
    if (stored.ok && !this.offers.length) this.#offers.set(stored.value);
    this.#gearType.set(readGearType(gearType));
    if (this.#network.isOffline()) {
      return this.catalogue.end(this.offers.length ? null : ServiceError.offline(NAME));
    }
    await Promise.all([this.fetchOffers(), this.gearType ?? this.#fetchGearType()]);
  }

  /** The catalogue of this postal code becomes that of the whole application. */
  async fetchOffers(postalCode?: string): Promise<Result<readonly Offer[]>> {
    const request = ++this.#newest;
    this.catalogue.begin();
    const query = { postal_code: postalCode || null };
    const answer = await this.#http.get(`${accountBase()}/offers`, {
      query,
      insist: true,
      name: NAME,
    });
    const offers = readAnswer(answer, buildOffersFromRawData, NAME);
    if (request !== this.#newest) return offers;
    if (offers.ok) this.#offers.set(offers.value);
    this.catalogue.end(offers.ok ? null : offers.error);
    if (answer.ok && offers.ok) await this.#storage.set(CATALOGUE, answer.value);
    return offers;
  }

  /** `gearbox`: "all", or one of the two; the account's own offers are those of the last request. */
  fetchStudentCustomOffers(gearbox?: string): Promise<Result<readonly Offer[]>> {
    return this.studentCustomOffersRecord.reload({
      attached: { gearbox_type: gearbox?.toLowerCase() },
    });
  }

  async #fetchGearType(): Promise<void> {
    const address = `${accountBase()}/offers/user_custom_info`;
    const answer = await this.#http.get(address, { name: 'Offers Boite de Vitesse' });
    const found = answer.ok ? readGearType(answer.value) : null;
    // The student may have chosen meanwhile.
    if (found && !this.gearType) this.gearType = found;
  }
}

/** The text itself, or the server's answer that holds it. */
function readGearType(value: unknown): GearType | null {
  const found = isRecord(value) ? value['default_offer_credit_type'] : value;
  const known = gearboxes.map((one) => one.toUpperCase() as GearType);
  return known.find((one) => one === found) ?? null;
}
