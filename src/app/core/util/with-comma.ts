/** "4,9", "0,3", "12": a number as people write it in French. */
export const withComma = (value: number | string): string => String(value).replace('.', ',');
