import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { HttpService, type RequestOptions } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { ofAccount } from '../records/account-record';
import { dataOf, readAnswer } from '../records/documents';
import { drivingStocks } from '../records/gearbox';
import { LoadProgress } from '../records/load-progress';
import { failure, success, type Result } from '../result';
import { isJustAsked } from '../util/just-asked';
import { buildCreditStocksFromRawData, type CreditStock, type CreditStocks } from './credit-stock';
import { StudentStore } from './student-store';

const NAME = 'Credit Stocks';

type Asking = Pick<RequestOptions, 'quietly' | 'token'>;

/** The student's credits. They come with the profile, and are kept with the student. */
@TraceMethods('CreditStocksService')
@Service()
export class CreditStocksService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #store = inject(StudentStore);
  #newest = 0;
  #askedAt = 0;

  /** How the last request went; with an `error` "no credit" may be wrong. */
  readonly progress = new LoadProgress();

  getCreditStocksAsOrderedArray(): { key: string; value: CreditStock }[] {
    return Object.entries(this.#store.student()?.creditStocks ?? {})
      .map(([key, value]) => ({ key, value }))
      .sort((a, b) => a.value.ranking - b.value.ranking);
  }

  /** For lessons, of all gearboxes together; null when they did not come. */
  drivingCredits(): number | null {
    const stocks = this.#store.student()?.creditStocks ?? {};
    if (!Object.keys(stocks).length && this.progress.error()) return null;
    const free = (stock?: CreditStock) =>
      stock?.quantityDetails?.available_for_lessons ?? stock?.quantity ?? 0;
    return drivingStocks.reduce((sum, name) => sum + free(stocks[name]), 0);
  }

  /** For a page that shows them at each visit: the school may have given some back. */
  async refresh(): Promise<void> {
    if (!isJustAsked(this.#askedAt)) await this.reload({ quietly: true });
  }

  /** The student has them when it ends. `quietly`: after a booking or another act that is done. */
  async reload(options?: Asking): Promise<Result<CreditStocks>> {
    const student = this.#store.student();
    if (student && !student.isGuest())
      return this.fetchStudentCreditStocks(student.remoteId, options);
    this.#newest++;
    this.progress.end(null);
    return success({});
  }

  /** For an account that may not be the current one yet: then with the `token` of its sign-in. */
  async fetchStudentCreditStocks(
    remoteId: string,
    options?: Asking,
  ): Promise<Result<CreditStocks>> {
    const request = ++this.#newest;
    this.#askedAt = Date.now();
    this.progress.begin();
    const stocks = await this.#ask(remoteId, options);
    if (request !== this.#newest) return stocks;
    if (stocks.ok) await this.#store.change({ creditStocks: stocks.value }, remoteId);
    if (request === this.#newest) this.progress.end(stocks.ok ? null : stocks.error);
    return stocks;
  }

  async #ask(remoteId: string, options?: Asking): Promise<Result<CreditStocks>> {
    if (this.#network.isOffline()) {
      const { creditStocks } = await this.#store.getProfil();
      const isKept = Object.keys(creditStocks).length > 0;
      return isKept ? success(creditStocks) : failure(ServiceError.offline(NAME));
    }
    const address = ofAccount('credit_stocks')(remoteId);
    const answer = await this.#http.get(address, { ...options, insist: true, name: NAME });
    return readAnswer(answer, (it) => buildCreditStocksFromRawData(dataOf(it)), NAME);
  }
}
