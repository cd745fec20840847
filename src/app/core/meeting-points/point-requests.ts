import { inject } from '@angular/core';
import { ServiceError } from '../errors/service-error';
import { HttpService, type RequestOptions } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { failure, type Result } from '../result';

/** How meeting points are asked for: not at all without a network. */
export function pointRequests() {
  const [http, network] = [inject(HttpService), inject(NetworkService)];
  return async (
    address: string,
    options: RequestOptions & { name: string },
  ): Promise<Result<unknown>> =>
    network.isOffline() ? failure(ServiceError.offline(options.name)) : http.get(address, options);
}
