/*
 * Opens the browser's file chooser through an input that is never put on the page, then converts
 * the chosen file.
 */
import type { Camera, PictureSource } from './camera';
import { asJpeg, NO_PICTURE } from './picture';

/** Lets the student choose a picture, and turns it into JPEG. */
export class BrowserCamera implements Camera {
  async picture(source: PictureSource): Promise<string> {
    return asJpeg(await this.#chosen(source));
  }

  #chosen(source: PictureSource): Promise<File> {
    const field = document.createElement('input');
    field.type = 'file';
    field.accept = 'image/*';
    // A hint only: a phone may open its rear camera, a desktop browser shows the usual chooser.
    if (source === 'CAMERA') field.setAttribute('capture', 'environment');
    return new Promise((resolve, reject) => {
      const none = () => reject(NO_PICTURE);
      field.addEventListener('change', () => (field.files?.[0] ? resolve(field.files[0]) : none()));
      field.addEventListener('cancel', none);
      // Comes last, with the listeners in place, and with no wait before it, since browsers want a
      // tap behind it.
      field.click();
    });
  }
}
