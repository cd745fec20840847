/**
 * What the oldest engines that we promise lack: Android 7's last (Chrome 119) and that of iOS 17.0. Of
 * the language, `lib` in tsconfig.json keeps newer things out of our own code. Leave out what a library
 * calls only after it has looked whether it is there.
 */
const TOO_NEW = `
  URL.canParse URL.parse AbortSignal.any ReadableStream.from Promise.try Promise.withResolvers
  Object.groupBy Map.groupBy Array.fromAsync RegExp.escape Iterator.from Iterator.concat
  isSubsetOf isSupersetOf isDisjointFrom symmetricDifference getOrInsert getOrInsertComputed
  checkVisibility moveBefore setHTMLUnsafe getHTML requestClose startViewTransition`;

const names = TOO_NEW.trim().replaceAll('.', '\\.').split(/\s+/);
const calls = new RegExp(`\\b(?:${names.join('|')})\\(`, 'g');

/** The calls in a built script, our own and the libraries', that fail there. */
export const callsTooNew = (code) => [...new Set(code.match(calls))];
