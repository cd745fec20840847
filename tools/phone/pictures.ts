import { readFileSync } from 'node:fs';
import sharp from 'sharp';
import config from '../../capacitor.config.ts';
import { write } from './files.ts';

const drawing = (file: string) => readFileSync(new URL(`../../public/${file}`, import.meta.url));
const MARK = drawing('favicon.svg').toString();
const LOGO = drawing('quorna-assets/logo.svg').toString();

export const SKY = config.plugins!.SplashScreen!.backgroundColor!;

interface Look {
  svg: string;
  /** The drawing's width, as a share of the picture's shorter side. */
  share: number;
  /** A colour that fills the picture, which then has no transparency: Apple refuses any. */
  ground?: string;
  disc?: boolean;
}

export const LOOKS = {
  icon: { svg: MARK, share: 0.62, ground: '#ffffff' },
  roundIcon: { svg: MARK, share: 0.56, disc: true },
  /** Android cuts its own shape out of it, and promises only a circle of 61 %. */
  iconLayer: { svg: MARK, share: 0.44 },
  notification: { svg: MARK.replace(/#[\da-f]{6}/gi, '#ffffff'), share: 0.9 },
  splash: { svg: LOGO, share: 0.44, ground: SKY },
  /** A phone held upright shows only its middle. */
  squareSplash: { svg: LOGO, share: 0.2, ground: SKY },
} satisfies Record<string, Look>;

export async function draw(file: string, look: Look, width: number, height = width): Promise<void> {
  const side = Math.min(width, height) * look.share;
  const place = `x="${(width - side) / 2}" y="${(height - side) / 2}" width="${side}" height="${side}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    ${look.disc ? '<circle cx="50%" cy="50%" r="50%" fill="#ffffff"/>' : ''}
    ${look.svg.replace('<svg', `<svg ${place}`)}
  </svg>`;
  const picture = sharp(Buffer.from(svg));
  if (look.ground) picture.flatten({ background: look.ground });
  write(file, await picture.png().toBuffer());
}

/** Draws one of Capacitor's sample pictures anew, in its size. */
export async function redraw(file: string, look: Look): Promise<void> {
  const { width, height } = await sharp(readFileSync(file)).metadata();
  await draw(file, look, width, height);
}
