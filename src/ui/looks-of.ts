import { type ThemeColors, useTheme } from './theme';

/**
 * Makes the hook that gives the looks of something that is there in great number. They are worked out once for each palette:
 * `const useLooks = looksOf((colors) => ({ name: textLook({ color: colors.text }) }))`.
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
