// Sounds and films are made once and kept; a list beside them says what each was made from.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { FILMS, framesOf, type FilmName } from '../../backend/bank/films.ts';
import { speeches } from '../../backend/bank/speech.ts';

export const MEDIA = fileURLToPath(new URL('../../backend/bank/media/', import.meta.url));

const digest = (source: string) => createHash('sha256').update(source).digest('hex').slice(0, 12);

class Shelf {
  readonly #folder: string;
  readonly #list: string;
  readonly #ending: string;
  /** What each file is to be made from, by its name. */
  readonly sources: ReadonlyMap<string, string>;

  constructor(folder: string, list: string, ending: string, sources: ReadonlyMap<string, string>) {
    this.#folder = `${MEDIA}${folder}/`;
    this.#list = this.#folder + list;
    this.#ending = ending;
    this.sources = sources;
  }

  file = (name: string) => this.#folder + name + this.#ending;

  /** Missing, or made from something else. */
  stale(): string[] {
    const made: Record<string, string> = existsSync(this.#list)
      ? JSON.parse(readFileSync(this.#list, 'utf8'))
      : {};
    return [...this.sources]
      .filter(([name, source]) => made[name] !== digest(source) || !existsSync(this.file(name)))
      .map(([name]) => name);
  }

  unused(): string[] {
    return readdirSync(this.#folder)
      .filter((file) => file.endsWith(this.#ending))
      .map((file) => file.slice(0, -this.#ending.length))
      .filter((name) => !this.sources.has(name));
  }

  /** Once all that was stale has been made. */
  close(): void {
    for (const name of this.unused()) rmSync(this.file(name));
    const made = [...this.sources]
      .sort(([a], [b]) => a.localeCompare(b))
      .map(([name, source]) => [name, digest(source)]);
    writeFileSync(this.#list, `${JSON.stringify(Object.fromEntries(made), null, 2)}\n`);
  }
}

export const sounds = new Shelf('sound', 'texts.json', '.mp3', speeches());
export const films = new Shelf(
  'video',
  'scenes.json',
  '.mp4',
  // Rounded, since the last digits of a sine differ from machine to machine.
  new Map(
    (Object.keys(FILMS) as FilmName[]).map((name) => [
      name,
      JSON.stringify(framesOf(name), (_, value) =>
        typeof value === 'number' ? value.toFixed(2) : value,
      ),
    ]),
  ),
);
