import { useNavigationState } from 'expo-router/react-navigation';
import { useEffect } from 'react';

import { BottomBars } from './bottom-bars';
import { useChromeStore } from './chrome-store';
import { flattenStack } from './flatten-stack';
import { TopBars } from './top-bars';

const LEAVING_MAX_MS = 3000;

/** Draws the bars that the screens declare. It stands once, above the stack of screens. */
export function ChromeHost() {
  const root = useNavigationState((state) => state);
  const { order, focused } = flattenStack(root);
  useEffect(() => useChromeStore.getState().setStack(order, focused), [order, focused]);

  // The end of a closing transition may never be told.
  const leaving = useChromeStore((state) => state.leaving);
  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(() => useChromeStore.getState().clearLeaving(leaving), LEAVING_MAX_MS);
    return () => clearTimeout(timer);
  }, [leaving]);

  return (
    <>
      <TopBars order={order} />
      <BottomBars order={order} />
    </>
  );
}
