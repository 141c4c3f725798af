import { ProgressiveBlur } from './progressive-blur';

const variants = {
  title: { washAlpha: 0.84, washOffset: -8, washLength: 24, blurTail: 24 },
  controls: { washAlpha: 0.72, washOffset: -24, washLength: 32, blurTail: 16 },
};

export type BackdropVariant = keyof typeof variants;

interface ChromeBackdropProps {
  variant?: BackdropVariant;
  safeTop: number;
  rowHeight: number;
  backgroundColor?: string;
}

/** The wash behind the status bar and the top row. */
export function ChromeBackdrop({ variant = 'title', safeTop, rowHeight, backgroundColor }: ChromeBackdropProps) {
  const { washAlpha, washOffset, washLength, blurTail } = variants[variant];
  const rowBottom = safeTop + rowHeight;
  return (
    <ProgressiveBlur
      edge="top"
      backgroundColor={backgroundColor}
      height={rowBottom + blurTail}
      washAlpha={washAlpha}
      washStart={Math.max(safeTop, rowBottom + washOffset)}
      washLength={washLength}
    />
  );
}
