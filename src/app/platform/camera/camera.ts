import { part } from '../part';
import { BrowserCamera } from './browser-camera';
import { PhoneCamera } from './phone-camera';

export type PictureSource = 'CAMERA' | 'PHOTOS';

/** One picture of the student's. */
export interface Camera {
  /** A JPEG picture in base64; fails with the text `NO_PICTURE` when the student chose none. */
  picture(source: PictureSource): Promise<string>;
}

export const CAMERA = part<Camera>('camera', ({ kind, simulated }) =>
  kind === 'web' || simulated ? new BrowserCamera() : new PhoneCamera(),
);
