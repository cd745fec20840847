import { inject } from '@angular/core';
import { ServiceError } from '../errors/service-error';
import { HttpService, type RequestOptions } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { failure, type Result } from '../result';

/** Long enough for the list of all points on a poor line, and shorter than a page waits. */
const PATIENCE = 25_000;

/** How meeting points are asked for: not at all without a network, and not for ever. */
export function pointRequests() {
  const [http, network] = [inject(HttpService), inject(NetworkService)];
  return async (
    address: string,
    options: RequestOptions & { name: string },
  ): Promise<Result<unknown>> =>
    network.isOffline()
      ? failure(ServiceError.offline(options.name))
      : http.get(address, { ...options, signal: AbortSignal.timeout(PATIENCE) });
}
