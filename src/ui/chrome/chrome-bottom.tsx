import { Fragment, type ReactNode, useEffect, useId } from 'react';

import { useChromeStore } from './chrome-store';
import { useChromePageId } from './page-context';

interface ChromeBottomProps {
  slot?: string;
  children?: ReactNode;
}

/** Declares the page's bottom bar. Its content is drawn outside the screen, where the screen's contexts don't reach. */
export function ChromeBottom({ slot = 'main', children }: ChromeBottomProps) {
  const id = useChromePageId();
  // A bar that takes over the slot from another one must not inherit its state.
  const instance = useId();

  useEffect(() => {
    if (id) useChromeStore.getState().setBottom(id, slot, <Fragment key={instance}>{children}</Fragment>);
  }, [id, slot, instance, children]);

  useEffect(() => {
    if (id) return () => useChromeStore.getState().clearBottom(id, slot);
  }, [id, slot]);

  return null;
}
