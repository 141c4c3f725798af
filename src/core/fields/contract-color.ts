import { ColorUtils } from './color-utils';

const HEX = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i;
const RGB = /^rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)\s*(?:,[^,)]+)?\)$/i;

/** Red, green and blue of a hex or rgb text, or of a colour's name, without its alpha. */
const readColor = (color: string): number[] => {
  const text = ColorUtils.getHexForColor(color) ?? color.trim();
  const digits = HEX.exec(text)?.[1];
  const parts = digits
    ? digits.match(digits.length < 6 ? /./g : /../g)?.map((part) => parseInt(part.padEnd(2, part), 16))
    : RGB.exec(text)?.slice(1).map(Number);
  if (!parts) throw new Error(`Unable to read the color ${color}`);
  return parts.slice(0, 3);
};

/** The colour with its HSL lightness halved for a light theme, and raised by half for a dark one. */
export const contractColorForTheme = (color: string, theme: string): string => {
  const rgb = readColor(color).map((value) => value / 255);
  const lightness = (Math.min(...rgb) + Math.max(...rgb)) / 2;
  const contracted = Math.min(lightness * (theme === 'light' ? 0.5 : 1.5), 1);
  // With hue and saturation kept, each part's distance from the lightness grows with the room around it.
  const room = (value: number) => Math.min(value, 1 - value);
  const spread = room(lightness) && room(contracted) / room(lightness);
  const hex = rgb.map((value) => {
    const part = Math.round((contracted + (value - lightness) * spread) * 255);
    return part.toString(16).padStart(2, '0');
  });
  return `#${hex.join('')}`.toUpperCase();
};
