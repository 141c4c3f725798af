import { ProgressiveBlur } from '@/ui/chrome/progressive-blur';
import { spacing, useTheme } from '@/ui/theme';

const FADE = 40;

/** Lets the conversation fade out behind the composer, whose height is given. */
export function ComposerBackdrop({ height }: { height: number }) {
  const { colors } = useTheme();
  if (height <= 0) return null;
  const solid = Math.max(0, height - spacing.xs - spacing.lg);
  return (
    <ProgressiveBlur
      edge="bottom"
      backgroundColor={colors.grouped}
      height={solid + FADE + spacing.sm}
      washStart={solid}
      washLength={FADE}
      washAlpha={0.72}
    />
  );
}
