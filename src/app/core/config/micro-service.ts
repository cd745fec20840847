/*
 * Builds the addresses of services from the environment's list and holds an access token that
 * other code sets and clears.
 */
import { Service } from '@angular/core';
import { environment } from '../../../environments/environment';

/** Addresses of the school's smaller services. */
@Service()
export class MicroService {
  accessToken: string | null = null;
  readonly baseUrl = `${environment.cmsBase}/api/v${environment.apiVersion}`;

  buildServiceUrl(name: string): string | null {
    // Spaces around either name are ignored but case counts; an unknown name gives null.
    const found = environment.qrnServices.find((service) => service.name.trim() === name.trim());
    return found ? `${found.protocol}://${found.hostname}${found.urlBase}` : null;
  }
  clearToken(): void {
    this.accessToken = null;
  }
}
