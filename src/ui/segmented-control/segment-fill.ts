import { useOnCard } from '../on-card';
import { useTheme } from '../theme';
import { withAlpha } from '../with-alpha';

export type SegmentSurface = 'solid' | 'translucent' | 'glass';

/** The colours of a segmented control's track and thumb. */
export function useSegmentFill(surface: SegmentSurface) {
  const { colors, isDark } = useTheme();
  const onCard = useOnCard();
  if (surface !== 'solid') {
    return {
      track: surface === 'glass' ? undefined : withAlpha(colors.text, 0.08),
      thumb: { backgroundColor: withAlpha(colors.text, 0.14) },
    };
  }
  if (isDark) {
    return {
      track: onCard ? colors.background : colors.surface,
      thumb: { backgroundColor: onCard ? colors.surfaceRaised : colors.border },
    };
  }
  return {
    track: colors.border,
    thumb: { backgroundColor: colors.background, boxShadow: '0 1px 4px rgba(0,0,0,0.14)' },
  };
}
