import colorString from 'color-string';

import { ColorUtils } from './color-utils';

/** Red, green and blue of a CSS colour, or of a colour as options name it, without its alpha. */
const readColor = (color: string): number[] => {
  const rgb = colorString.get.rgb(ColorUtils.getHexForColor(color) ?? color.trim().toLowerCase());
  if (!rgb) throw new Error(`Unable to read the color ${color}`);
  return rgb.slice(0, 3);
};

/** The colour with its HSL lightness halved for a light theme, and raised by half for a dark one. */
export const contractColorForTheme = (color: string, theme: string): string => {
  const rgb = readColor(color).map((value) => value / 255);
  const lightness = (Math.min(...rgb) + Math.max(...rgb)) / 2;
  const contracted = Math.min(lightness * (theme === 'light' ? 0.5 : 1.5), 1);
  // Hue and saturation stay the same when the distance of red, green and blue from the lightness grows or shrinks as
  // the lightness has more or less room up to black or white.
  const room = (value: number) => Math.min(value, 1 - value);
  const spread = room(lightness) && room(contracted) / room(lightness);
  const hex = rgb.map((value) => {
    const part = Math.round((contracted + (value - lightness) * spread) * 255);
    return part.toString(16).padStart(2, '0');
  });
  return `#${hex.join('')}`.toUpperCase();
};
