import { Service } from '@angular/core';

/** The advertising id that phones send along; the attribution service fills it. */
@Service()
export class DeviceId {
  type = '';
  id: string | null = null;

  headerValue(): string {
    return this.type ? `${this.type}:${this.id}` : ':';
  }
}
