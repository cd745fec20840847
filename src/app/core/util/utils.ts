export function randomMinMax(min: number, max: number): number {
  return Math.floor(Math.random() * (max - min + 1)) + min;
}

/** 0, 1, … n − 1. */
export function numberToArray(n: number): number[] {
  return Array.from({ length: Math.max(0, n) }, (_, i) => i);
}

/** Whole percent; `part` itself when either is missing or 0. */
export function getPercent(part: number, whole: number): number {
  return part && whole ? Math.trunc((100 * part) / whole) : part;
}

export function ucfirst<T extends string | null | undefined>(text: T): T | string {
  return text ? text.charAt(0).toUpperCase() + text.slice(1) : text;
}

export function isValidDate(text: string): boolean {
  return !Number.isNaN(Date.parse(text));
}

/** A date text as MM-DD-YYYY; slashes and dashes are read month first where that makes a date. */
export function dateFr(text: string): string {
  const dashed = text.replaceAll('/', '-');
  const date = new Date(dashed);
  if (!Number.isNaN(date.getTime())) {
    const two = (n: number) => String(n).padStart(2, '0');
    return `${two(date.getMonth() + 1)}-${two(date.getDate())}-${date.getFullYear()}`;
  }
  const [day, month, year] = dashed.match(/\d+/g) ?? [];
  const turned = `${month}-${day}-${year}`;
  return day && isValidDate(turned) ? turned : '';
}

export function preventDefault(event: Event): void {
  event.preventDefault();
}
