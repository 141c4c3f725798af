import { useEffect, useState } from 'react';

import { Centered } from '@/ui/centered';

type Screens = typeof import('./other-screens');

const RETRY_MS = 5000;

let loaded: Screens | undefined;

/** They come in a file of their own, so that the home has less to wait for. It is asked for until it is here. */
function useScreens(): Screens | undefined {
  const [screens, setScreens] = useState(loaded);
  useEffect(() => {
    if (screens) return;
    let timer: ReturnType<typeof setTimeout>;
    const ask = () =>
      import('./other-screens').then(
        (file) => {
          loaded = file;
          setScreens(file);
        },
        () => (timer = setTimeout(ask, RETRY_MS)),
      );
    void ask();
    return () => clearTimeout(timer);
  }, [screens]);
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
