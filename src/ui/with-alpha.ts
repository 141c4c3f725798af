const HEX = /^#([0-9a-f]{3}|[0-9a-f]{6})$/i;

/** The colour with another opacity. A colour that is not plain "#rgb" or "#rrggbb" stays as it is. */
export function withAlpha(color: string, alpha: number) {
  const digits = HEX.exec(color.trim())?.[1];
  if (!digits) return color;
  const rgb = parseInt(digits.length === 3 ? digits.replace(/./g, '$&$&') : digits, 16);
  return `rgba(${[rgb >> 16, (rgb >> 8) & 255, rgb & 255, Math.min(1, Math.max(0, alpha))]})`;
}
