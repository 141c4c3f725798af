import { useCallback, useRef } from 'react';
import { Modal } from 'react-native';

import { SheetCard, type SheetCardProps } from './sheet-card';
import { useSheetPhase } from './sheet-phase';

interface SheetProps extends SheetCardProps {
  visible: boolean;
  /** Called once a close has completed. An unmounted sheet can't call it, so keep a closed one in the tree. */
  onClosed?: () => void;
}

/** The one modal surface. It never closes by itself: it asks through `onClose` and follows `visible`. */
export function Sheet({ visible, onClosed, ...card }: SheetProps) {
  const { phase, hide } = useSheetPhase(visible, onClosed);
  if (phase !== 'open' && phase !== 'closing') return null;
  const { onClose, dismissible = true } = card;
  return (
    <Modal
      aria-label={card.title}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => dismissible && onClose()}
    >
      <SheetCard {...card} closing={phase === 'closing'} onGone={hide} />
    </Modal>
  );
}

/** Runs a step that must follow a sheet's close, such as a navigation or the next sheet. */
export function useAfterSheetClosed(close: () => void) {
  const next = useRef<() => void>(undefined);

  const runAfterClose = useCallback(
    (step: () => void) => {
      next.current = step;
      close();
    },
    [close],
  );

  const onClosed = useCallback(() => {
    const step = next.current;
    next.current = undefined;
    step?.();
  }, []);

  return { runAfterClose, onClosed };
}
