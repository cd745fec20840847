import type { Camera, PictureSource } from './camera';

/** Lets the student choose a picture, and turns it into JPEG. */
export class BrowserCamera implements Camera {
  async picture(source: PictureSource): Promise<string> {
    const file = await this.#chosen(source);
    const picture = await createImageBitmap(file);
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    const paper = canvas.getContext('2d')!;
    // JPEG knows no transparency.
    paper.fillStyle = 'white';
    paper.fillRect(0, 0, canvas.width, canvas.height);
    paper.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/jpeg', 1).split(',')[1]!;
  }

  #chosen(source: PictureSource): Promise<File> {
    const field = document.createElement('input');
    field.type = 'file';
    field.accept = 'image/*';
    if (source === 'CAMERA') field.setAttribute('capture', 'environment');
    return new Promise((resolve, reject) => {
      const none = () => reject('No Image Selected');
      field.addEventListener('change', () => (field.files?.[0] ? resolve(field.files[0]) : none()));
      field.addEventListener('cancel', none);
      field.click();
    });
  }
}
