export interface ChosenFile {
  name: string;
  /** The content as a data URL; empty for a file that is too large. */
  data: string;
  tooLarge: boolean;
}

/** There is something to send, and all of it may be sent. */
export const filesReady = (files: readonly ChosenFile[]): boolean =>
  files.length > 0 && !files.some(({ tooLarge }) => tooLarge);

/** Enough to read the small print of a whole page. */
const LONGEST_SIDE = 2400;
const SMALL_ENOUGH = 1_000_000;

/**
 * The limit holds for what would be sent: a photo counts once it is made smaller. Fails for a picture
 * that nobody could look at.
 */
export async function readFile(file: File, maxBytes: number): Promise<ChosenFile> {
  if (file.type.startsWith('image/')) await checkPicture(file);
  const content = await madeSmaller(file).catch(() => file);
  const tooLarge = content.size > maxBytes;
  return { name: file.name, data: tooLarge ? '' : await dataUrl(content), tooLarge };
}

/** Reads no more than it must: a phone may lack the room to draw what the school can look at. */
function checkPicture(file: File): Promise<void> {
  const picture = new Image();
  const address = URL.createObjectURL(file);
  return new Promise<void>((resolve, reject) => {
    picture.onload = () => resolve();
    picture.onerror = reject;
    picture.src = address;
  }).finally(() => URL.revokeObjectURL(address));
}

async function madeSmaller(file: File): Promise<Blob> {
  if (!file.type.startsWith('image/') || file.size <= SMALL_ENOUGH) return file;
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const paper = canvas.getContext('2d')!;
  // JPEG knows no transparency.
  paper.fillStyle = 'white';
  paper.fillRect(0, 0, canvas.width, canvas.height);
  paper.imageSmoothingQuality = 'high';
  paper.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  const smaller = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.85));
  return smaller && smaller.size < file.size ? smaller : file;
}

function dataUrl(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}
