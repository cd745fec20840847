/** The class of a colour of the palette, given with or without its "color-". */
export const colorClass = (color = ''): string =>
  !color || color.includes('color-') ? color : `color-${color}`;
