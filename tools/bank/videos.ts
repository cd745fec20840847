// Makes the films whose scenes are new or have changed; with --all every one. Needs rsvg-convert and ffmpeg.
import { execFile, execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { FRAMES_A_SECOND, framesOf, type FilmName } from '../../backend/bank/films.ts';
import { draw } from '../../backend/bank/scenes/draw.ts';
import { films } from './media.ts';

/**
 * Waiting without blocking lets several conversions run at once.
 */
const run = promisify(execFile);

async function make(name: FilmName) {
  const scenes = framesOf(name);
  const folder = mkdtempSync(join(tmpdir(), 'video-'));
  // One queue of frame numbers for all workers. Nothing is awaited between a shift and its use, so
  // no two get the same frame; the loop compares with undefined because frame 0 is falsy.
  const frames = [...scenes.keys()];
  const worker = async () => {
    for (let i = frames.shift(); i !== undefined; i = frames.shift()) {
      // Four digits, to match the %04d that ffmpeg reads below: frame 7 is 0007.
      const file = join(folder, String(i).padStart(4, '0'));
      writeFileSync(`${file}.svg`, draw(scenes[i]!));
      await run('rsvg-convert', ['-w', '768', '-h', '326', '-o', `${file}.png`, `${file}.svg`]);
    }
  };
  // Half the processors: 8 give 4 workers, and a single one still gives 1.
  await Promise.all(Array.from({ length: Math.max(1, availableParallelism() / 2) }, worker));
  const out = films.file(name);
  execFileSync('ffmpeg', [
    '-y',
    '-loglevel',
    'error',
    '-framerate',
    String(FRAMES_A_SECOND),
    '-i',
    join(folder, '%04d.png'),
    '-c:v',
    'libx264',
    '-preset',
    'slow',
    '-crf',
    '21',
    '-pix_fmt',
    'yuv420p',
    '-movflags',
    '+faststart',
    out,
  ]);
  rmSync(folder, { recursive: true });
  console.log(out);
}

/**
 * One film after another, since each already keeps several processes busy. An error ends the run
 * before close, so the list is not rewritten.
 */
const wanted = process.argv.includes('--all') ? films.sources.keys() : films.stale();
for (const name of wanted) await make(name as FilmName);
films.close();
