import type { ServiceError } from '../errors/service-error';

/** No answer came, or none that says no: the server may have done what was asked. */
export function mayHaveArrived({ status = 0 }: ServiceError): boolean {
  return status < 400 || status === 408 || status >= 500;
}
