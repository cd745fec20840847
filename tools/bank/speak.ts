// Reads the questions of all series aloud into small files. Needs espeak-ng, sox and ffmpeg.
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { questionById } from '../../backend/bank/documents.ts';
import { speechOf, spokenQuestions } from '../../backend/bank/speech.ts';

const folder = fileURLToPath(new URL('../../backend/bank/media/sound/', import.meta.url));
const list = join(folder, 'texts.json');
mkdirSync(folder, { recursive: true });

let recorded: Record<string, string> = {};
try {
  recorded = JSON.parse(readFileSync(list, 'utf8'));
} catch {
  console.log('Nothing was recorded yet.');
}

const wanted = spokenQuestions();
for (const file of readdirSync(folder)) {
  if (file.endsWith('.mp3') && !wanted.includes(file.slice(0, -4))) rmSync(join(folder, file));
}
const texts: Record<string, string> = {};
for (const id of wanted) {
  const text = speechOf(questionById(id)!);
  texts[id] = createHash('sha256').update(text).digest('hex').slice(0, 12);
  if (recorded[id] === texts[id]) continue;
  const [raw, clean] = ['raw', 'clean'].map((name) =>
    join(tmpdir(), `speech-${process.pid}-${name}.wav`),
  );
  execFileSync('espeak-ng', ['-v', 'fr', '-s', '150', '-p', '42', '-g', '4', '-w', raw!, text]);
  // Without rumble and hiss, one loudness for all, a short silence at both ends.
  const filters =
    'gain -9 highpass 90 lowpass 7500 compand 0.02,0.2 6:-70,-60,-20 -6 -90 0.2 norm -3 pad 0.2 0.3';
  execFileSync('sox', [raw!, '-c', '1', '-r', '16000', clean!, ...filters.split(' ')]);
  const mp3 = [
    '-codec:a',
    'libmp3lame',
    '-b:a',
    '16k',
    '-map_metadata',
    '-1',
    join(folder, `${id}.mp3`),
  ];
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', '-i', clean!, ...mp3]);
  rmSync(raw!);
  rmSync(clean!);
}
writeFileSync(list, `${JSON.stringify(texts, null, 2)}\n`);
console.log(`${wanted.length} questions can be heard.`);
