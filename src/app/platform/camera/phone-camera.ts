/*
 * Takes or chooses a photo through the phone's plugin, loaded at the first use, and converts it to
 * JPEG.
 */
import type { Camera, PictureSource } from './camera';
import { asJpeg, NO_PICTURE } from './picture';

export class PhoneCamera implements Camera {
  async picture(source: PictureSource): Promise<string> {
    const { Camera, CameraErrorCode } = await import('@capacitor/camera');
    const cancelled = [CameraErrorCode.TakePhotoCancelled, CameraErrorCode.ChooseMediaCancelled];
    const asked =
      source === 'CAMERA'
        ? Camera.takePhoto({})
        : Camera.chooseFromGallery({}).then(({ results }) => results[0]);
    // Failures leave as plain text: `NO_PICTURE` for a cancelled choice, otherwise the plugin's
    // message.
    const photo = await asked.catch(({ code, message }) => {
      throw cancelled.includes(code) ? NO_PICTURE : message;
    });
    // An empty gallery result has no first item and counts as no choice.
    if (!photo?.webPath) throw NO_PICTURE;
    return asJpeg(await (await fetch(photo.webPath)).blob());
  }
}
