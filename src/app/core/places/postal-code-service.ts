import { inject, Service } from '@angular/core';
import { Observable } from 'rxjs';
import { TraceMethods } from '../debug/trace-methods';
import { HttpService } from '../http/http-service';
import { accountBase, lookUp } from '../http/own-servers';

export interface Town {
  /** The town with its postal code, such as "Lyon (69003)". */
  name: string;
  pc_value: string;
  pc_id: number;
  prefecture_id: number;
}

/** French towns by name or postal code. */
@TraceMethods('PostalCodeService')
@Service()
export class PostalCodeService {
  readonly #http = inject(HttpService);

  /** One list, null when the request failed. Who stops listening gives the request up. */
  get(text: string): Observable<Town[] | null> {
    return new Observable((listener) => {
      const gone = new AbortController();
      const options = {
        ...lookUp('cities', { q: text }),
        signal: gone.signal,
        name: 'Town lookup',
      };
      void this.#http.get<Town[]>(`${accountBase()}/cities`, options).then((answer) => {
        const towns = answer.ok && Array.isArray(answer.value) ? answer.value.map(named) : null;
        listener.next(towns);
        listener.complete();
      });
      return () => gone.abort();
    });
  }
}

const named = ({ name, pc_value, pc_id, prefecture_id }: Town): Town => ({
  name: pc_value ? `${name} (${pc_value})` : name,
  pc_value,
  pc_id,
  prefecture_id,
});
