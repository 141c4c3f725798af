import { useEffect, useState } from 'react';

import { Centered } from '@/ui/centered';

type Screens = typeof import('./other-screens');

const RETRY_MS = 2000;

let loaded: Screens | undefined;
let loading: Promise<void> | undefined;

/** They come in a file of their own, so that the home has less to wait for. It is asked for until it is here. */
async function load(): Promise<void> {
  while (!loaded) {
    loaded = await import('./other-screens').catch(() => undefined);
    if (!loaded) await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
  }
}

function useScreens(): Screens | undefined {
  const [screens, setScreens] = useState(loaded);
  useEffect(() => {
    loading ??= load();
    void loading.then(() => setScreens(loaded));
  }, []);
  return screens;
}

export const screen = (name: keyof Screens) =>
  function OtherScreen() {
    const Screen = useScreens()?.[name];
    return Screen ? <Screen /> : <Centered loading />;
  };

/** With these the screens are there before the user asks for one, and without a network, too. */
export function ScreenModals() {
  const Modals = useScreens()?.ScreenModals;
  return Modals && <Modals />;
}
