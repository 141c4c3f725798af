import { type ReactNode, useContext, useEffect, useMemo } from 'react';

import { useTheme } from '../theme';
import type { BackdropVariant } from './chrome-backdrop';
import { type ChromeTopRecord, useChromeStore } from './chrome-store';
import { ChromePageContext } from './page-context';
import { SlidingSide, type SlidingSideProps } from './sliding-side';
import { useWhileOpening } from './use-while-opening';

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

  const top = useMemo((): ChromeTopRecord => {
    const side = (edge: 'left' | 'right', controls: ReactNode) =>
      sideTransition ? (
        <SlidingSide side={edge} {...sideTransition}>
          {controls}
        </SlidingSide>
      ) : (
        controls
      );
    return { left: side('left', left), center, right: side('right', right), brand, plain, backgroundColor, backdrop };
  }, [left, center, right, sideTransition, brand, plain, backgroundColor, backdrop]);
  const { setTop, clearTop } = useChromeStore.getState();
  useWhileOpening(() => id && setTop(id, slot, top));
  useEffect(() => {
    if (id) setTop(id, slot, top);
  }, [id, slot, top, setTop]);

  useEffect(() => {
    if (id) return () => clearTop(id, slot);
  }, [id, slot, clearTop]);

  return null;
}
