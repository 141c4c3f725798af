import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';

import { BottomBars } from './bottom-bars';
import { useChromeStore } from './chrome-store';
import { flattenStack } from './flatten-stack';
import { TopBars } from './top-bars';

const LEAVING_MAX_MS = 3000;

/** Tells the store which screens are open. */
function useStackSync() {
  const navigation = useNavigationContainerRef();
  useEffect(() => {
    const sync = () => {
      // While the first screen is drawn, the navigator may not tell yet.
      const state = navigation.getRootState();
      if (!state) return;
      const { order, focused } = flattenStack(state);
      useChromeStore.getState().setStack(order, focused);
    };
    sync();
    return navigation.addListener('state', sync);
  }, [navigation]);
}

/** The end of a closing transition may never be told. */
function useLeavingGuard() {
  const leaving = useChromeStore((state) => state.leaving);
  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(() => useChromeStore.getState().clearLeaving(leaving), LEAVING_MAX_MS);
    return () => clearTimeout(timer);
  }, [leaving]);
}

/** Draws the bars that the screens declare. It stands once, above the stack of screens. */
export function ChromeHost() {
  useStackSync();
  useLeavingGuard();
  return (
    <>
      <TopBars />
      <BottomBars />
    </>
  );
}
