import { ErrorHandler, inject } from '@angular/core';
import { ServiceError } from '../errors/service-error';
import { HttpService, type RequestOptions } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { readAnswer } from '../records/documents';
import { failure, type Result } from '../result';

/** How meeting points are asked for: not at all without a network. An answer that can't be read is reported. */
export function pointRequests() {
  const [http, network, errors] = [
    inject(HttpService),
    inject(NetworkService),
    inject(ErrorHandler),
  ];
  return async <T>(
    address: string,
    options: RequestOptions & { name: string },
    read: (answer: unknown) => T,
  ): Promise<Result<T>> => {
    if (network.isOffline()) return failure(ServiceError.offline(options.name));
    const answer = await http.get(address, options);
    const result = readAnswer(answer, read, options.name);
    if (answer.ok && !result.ok) errors.handleError(result.error.errorOriginal);
    return result;
  };
}
