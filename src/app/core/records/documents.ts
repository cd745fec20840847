import { ServiceError } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { fieldsOf, isRecord } from '../util/json';

/** One record as the server writes it. */
export interface ServerDocument {
  id: string;
  type: string;
  attributes: Record<string, unknown>;
}

/** Builds a record from each document of an answer. */
export function documents<T>(build: (document: ServerDocument) => T) {
  return (answer: unknown): readonly T[] => documentsOf(answer).map((document) => build(document));
}

/** The same for a class that declares its fields under the server's names. */
export function models<T>(Model: new (from: object) => T) {
  return documents(({ id, type, attributes }) => new Model({ ...attributes, id, type }));
}

export function documentsOf(answer: unknown): readonly ServerDocument[] {
  return dataList(answer)
    .filter(isRecord)
    .map(({ id, type, attributes }) => ({
      id: String(id),
      type: String(type),
      attributes: fieldsOf(attributes),
    }));
}

/** An answer that can't be read is a request that failed. */
export function readAnswer<T>(
  answer: Result<unknown>,
  build: (answer: unknown) => T,
  name: string,
): Result<T> {
  if (!answer.ok) return answer;
  try {
    return success(build(answer.value));
  } catch (error) {
    const message = `${name} failed: the answer can't be read`;
    return failure(new ServiceError('E301', message, error, 200));
  }
}

/** The answer's `data`, which stands at its top or in a `body`; null when it has none. */
export function dataOf(answer: unknown): unknown {
  if (!isRecord(answer)) return null;
  return (isRecord(answer['body']) ? answer['body']['data'] : null) ?? answer['data'] ?? null;
}

/** The answer's list. No body, no `data`, or one that is no list: the servers' ways to say "none". */
export function dataList(answer: unknown): readonly unknown[] {
  const data = dataOf(answer);
  return Array.isArray(data) ? data : [];
}

/** For a field that holds a list, a single record in its place, or nothing. */
export function listOf<T>(value: readonly T[] | T | null | undefined): readonly T[] {
  if (Array.isArray(value)) return value;
  return isRecord(value) ? [value as T] : [];
}

/** The same attributes; those named are numbers also where the server sent texts. */
export function withNumbers(
  attributes: Record<string, unknown>,
  names: readonly string[],
): Record<string, unknown> {
  const texts = names.filter((name) => typeof attributes[name] === 'string');
  const numbers = texts.map((name) => [name, Number(attributes[name])]);
  return { ...attributes, ...Object.fromEntries(numbers) };
}

/** Only these fields. */
export function picked<K extends string>(
  from: Record<string, unknown>,
  names: readonly K[],
): Record<K, unknown> {
  return Object.fromEntries(names.map((name) => [name, from[name]])) as Record<K, unknown>;
}
