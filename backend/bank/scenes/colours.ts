export const INK = '#1B1D22';
export const RED = '#D5202E';
export const BLUE = '#0A55B5';
export const GREEN = '#0B7F4B';
export const YELLOW = '#FFE11A';
export const AMBER = '#FFA51F';
export const GREY = '#8B939C';
export const GLASS = '#DDF0F7';
export const DARK = '#2A2D34';
export const OURS = '#F4661B';

export const PAINT = {
  red: '#D64532',
  blue: '#3B82C4',
  green: '#2F8A5B',
  white: '#F4F5F6',
  grey: '#9AA3AD',
  yellow: '#F5B82E',
  black: '#3A3F48',
  orange: OURS,
} as const;
