import { type ThemeColors, useTheme } from './theme';

/**
 * Makes a hook that gives the styles of a component which is drawn in great numbers. The styles are worked out once for
 * each palette: `const useLooks = looksOf((colors) => ({ name: textLook({ color: colors.text }) }))`.
 */
export function looksOf<Looks>(make: (colors: ThemeColors) => Looks) {
  const known = new Map<ThemeColors, Looks>();
  return function useLooks(): Looks {
    const { colors } = useTheme();
    const looks = known.get(colors) ?? make(colors);
    known.set(colors, looks);
    return looks;
  };
}
