import { part } from '../part';
import { phonePlugin } from '../phone-plugin';
import { BrowserCamera } from './browser-camera';

export type PictureSource = 'CAMERA' | 'PHOTOS';

export const NO_PICTURE = 'No Image Selected';

/** One picture of the student's. */
export interface Camera {
  /** A JPEG picture in base64; fails with the text `NO_PICTURE` when the student chose none. */
  picture(source: PictureSource): Promise<string>;
}

interface CameraPlugin {
  getPhoto(options: {
    quality: number;
    resultType: 'base64';
    source: PictureSource;
  }): Promise<{ base64String?: string }>;
}

class PhoneCamera implements Camera {
  async picture(source: PictureSource): Promise<string> {
    const { plugin } = await phonePlugin<CameraPlugin>('Camera');
    try {
      const photo = await plugin.getPhoto({ quality: 100, resultType: 'base64', source });
      if (photo.base64String) return photo.base64String;
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      if (!/cancel/i.test(message)) throw message;
    }
    throw NO_PICTURE;
  }
}

export const CAMERA = part<Camera>('camera', ({ kind, simulated }) =>
  kind === 'web' || simulated ? new BrowserCamera() : new PhoneCamera(),
);
