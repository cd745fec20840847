import { EasyDebugLogger } from './easy-debug-logger';

/** They are given passwords, sign-in links or the report itself: the call is recorded, not what it was given. */
const CALL_ONLY = new Set(['sendReport', 'signIn', 'register', 'autoLog']);
/** Asked at every drawing: it would drown the rest. */
const UNTRACED = 'getBadgesInGroup';

type Method = (this: unknown, ...args: unknown[]) => unknown;

/**
 * Records each call of the class's own methods while support recording is on. The name is given,
 * since builds shorten the class's own; `secret` names methods that are handed something private.
 */
export function TraceMethods(name: string, { secret = [] as string[] } = {}) {
  return (traced: abstract new (...args: never[]) => unknown): void => {
    const logger = EasyDebugLogger.getInstance();
    const prototype = traced.prototype as Record<string, unknown>;
    for (const [method, { value }] of Object.entries(Object.getOwnPropertyDescriptors(prototype))) {
      if (method === 'constructor' || method === UNTRACED) continue;
      if (typeof value !== 'function') continue;
      const onlyMethod = CALL_ONLY.has(method) || secret.includes(method);
      const original = value as Method;
      prototype[method] = function (this: unknown, ...args: unknown[]) {
        if (logger.isEasyDebugActive) logger.logMethod(`${name} > ${method}`, args, onlyMethod);
        return original.apply(this, args);
      };
    }
  };
}
