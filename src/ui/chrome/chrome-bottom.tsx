import { Fragment, type ReactNode, useEffect, useId, useMemo } from 'react';

import { useChromeStore } from './chrome-store';
import { useChromePageId } from './page-context';
import { useWhileOpening } from './use-while-opening';

interface ChromeBottomProps {
  slot?: string;
  children?: ReactNode;
}

/** Declares the page's bottom bar. Its content is drawn outside the screen, where the screen's contexts don't reach. */
export function ChromeBottom({ slot = 'main', children }: ChromeBottomProps) {
  const id = useChromePageId();
  // A bar that takes over the slot from another one must not inherit its state.
  const instance = useId();
  const content = useMemo(() => <Fragment key={instance}>{children}</Fragment>, [instance, children]);

  const { setBottom, clearBottom } = useChromeStore.getState();
  useWhileOpening(() => id && setBottom(id, slot, content));
  useEffect(() => {
    if (id) setBottom(id, slot, content);
  }, [id, slot, content, setBottom]);

  useEffect(() => {
    if (id) return () => clearBottom(id, slot);
  }, [id, slot, clearBottom]);

  return null;
}
