import { type ReactNode, useContext, useEffect } from 'react';

import { useTheme } from '../theme';
import type { BackdropVariant } from './chrome-backdrop';
import { useChromeStore } from './chrome-store';
import { ChromePageContext } from './page-context';
import { SlidingSide, type SlidingSideProps } from './sliding-side';

interface ChromeTopProps {
  slot?: string;
  left?: ReactNode;
  center?: ReactNode;
  right?: ReactNode;
  /** Takes the controls on both sides away while a screen needs the room. */
  sideTransition?: Pick<SlidingSideProps, 'hidden' | 'progress' | 'mode'>;
  brand?: boolean;
  plain?: boolean;
  backdrop?: BackdropVariant;
}

/** Declares the page's top bar. Its content is drawn outside the screen, where the screen's contexts don't reach. */
export function ChromeTop({
  slot = 'main',
  left,
  center,
  right,
  sideTransition,
  brand,
  plain,
  backdrop = center ? 'title' : 'controls',
}: ChromeTopProps) {
  const { colors } = useTheme();
  const { id, backgroundColor = colors.background } = useContext(ChromePageContext);

  useEffect(() => {
    if (!id) return;
    const side = (edge: 'left' | 'right', controls: ReactNode) =>
      sideTransition ? (
        <SlidingSide side={edge} {...sideTransition}>
          {controls}
        </SlidingSide>
      ) : (
        controls
      );
    const top = { center, brand, plain, backgroundColor, backdrop };
    useChromeStore.getState().setTop(id, slot, { ...top, left: side('left', left), right: side('right', right) });
  }, [id, slot, left, center, right, sideTransition, brand, plain, backgroundColor, backdrop]);

  useEffect(() => {
    if (id) return () => useChromeStore.getState().clearTop(id, slot);
  }, [id, slot]);

  return null;
}
