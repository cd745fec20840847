import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

export function write(file: string, content: string | Buffer): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

export type Change = [place: RegExp, text: string];

/**
 * Changes a file of Capacitor's making, and leaves the rest as the engineer has it. Each place must
 * be found, and must cover what an earlier run put there.
 */
export function edit(file: string, changes: Change[]): void {
  let content = readFileSync(file, 'utf8');
  for (const [place, text] of changes) {
    if (content.search(place) < 0) throw new Error(`${file} has no place like ${place}`);
    content = content.replace(place, text);
  }
  writeFileSync(file, content);
}

/** Our own lines before the first `anchor`, between two marks by which the next run finds them. */
export function block(anchor: string, name: string, lines: string, style = '<!-- % -->'): Change {
  const [begin, end] = [`quorna ${name}`, `end of quorna ${name}`].map((mark) =>
    style.replace('%', mark),
  ) as [string, string];
  const earlier = `${RegExp.escape(begin)}[^]*?${RegExp.escape(end)}\\s*`;
  return [new RegExp(`${earlier}|(?=${RegExp.escape(anchor)})`), `${begin}\n${lines}\n${end}\n`];
}
