import type { ServiceError } from './errors/service-error';

/** What can fail says so in its value. */
export type Result<T> = { ok: true; value: T } | { ok: false; error: ServiceError };

export const success = <T>(value: T): Result<T> => ({ ok: true, value });
export const failure = (error: ServiceError): Result<never> => ({ ok: false, error });
