const attribute = String.raw`(?:\s+(?:alt|class|width|height)="[^"<>]*")*`;
const ownPicture = String.raw`img${attribute}\s+src="(?:\.?\/)?(?:quorna-)?assets\/[^"<>]*"${attribute}\s*\/?>`;
const foreign = new RegExp(String.raw`<(?!br\s*\/?>|\/?(?:b|strong|i|em)>|${ownPicture})`, 'gi');

/**
 * The markup that a toast takes: line breaks, emphasis and our own pictures. All else is shown as
 * the text that it is, so that a message from outside brings neither links nor foreign pictures.
 */
export function toastMarkup(text: string): string {
  return text.replace(foreign, '&lt;');
}
