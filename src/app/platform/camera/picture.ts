/**
 * Gives both cameras their shared text for "nothing chosen" and their conversion to JPEG.
 */
export const NO_PICTURE = 'No Image Selected';

/** Any picture as JPEG, in base64. */
export async function asJpeg(file: Blob): Promise<string> {
  const picture = await createImageBitmap(file);
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const paper = canvas.getContext('2d')!;
  // JPEG knows no transparency.
  paper.fillStyle = 'white';
  paper.fillRect(0, 0, canvas.width, canvas.height);
  paper.drawImage(picture, 0, 0);
  // The data URL reads "data:image/jpeg;base64,…"; base64 has no comma, so the second piece is the
  // whole picture.
  return canvas.toDataURL('image/jpeg', 1).split(',')[1]!;
}
