// Reads aloud, into small files, the texts that are new or have changed. Needs espeak-ng, sox and ffmpeg.
import { execFileSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { sounds } from './media.ts';

const stale = sounds.stale();
for (const name of stale) {
  const text = sounds.sources.get(name)!;
  const [raw, clean] = ['raw', 'clean'].map((step) =>
    join(tmpdir(), `speech-${process.pid}-${step}.wav`),
  );
  execFileSync('espeak-ng', ['-v', 'fr', '-s', '150', '-p', '42', '-g', '4', '-w', raw!, text]);
  // Without rumble and hiss, one loudness for all, a short silence at both ends.
  const filters =
    'gain -9 highpass 90 lowpass 7500 compand 0.02,0.2 6:-70,-60,-20 -12 -90 0.2 norm -3 pad 0.2 0.3';
  execFileSync('sox', [raw!, '-c', '1', '-r', '16000', clean!, ...filters.split(' ')]);
  const mp3 = ['-codec:a', 'libmp3lame', '-b:a', '16k', '-map_metadata', '-1', sounds.file(name)];
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', '-i', clean!, ...mp3]);
  rmSync(raw!);
  rmSync(clean!);
}
sounds.close();
console.log(`${stale.length} of ${sounds.sources.size} sounds were recorded.`);
