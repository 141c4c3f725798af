import { type ReactElement, type ReactNode, useEffect } from 'react';
import { Keyboard, View } from 'react-native';

import { CardSwitch } from '@/ui/card-switch';

/** What the agent waits for, and the card that answers it. */
export interface Gate {
  id: string;
  card: ReactElement;
}

interface GatePresentationProps {
  gate?: Gate;
  /** The composer. It stays mounted under the card, with its text, chips and uploads. */
  children: ReactNode;
}

export function GatePresentation({ gate, children }: GatePresentationProps) {
  const id = gate?.id;
  useEffect(() => {
    if (!id) return;
    Keyboard.dismiss();
    return () => Keyboard.dismiss();
  }, [id]);

  return (
    <>
      <View style={gate && { display: 'none' }}>{children}</View>
      <CardSwitch id={id ?? 'composer'} direction="up" sheet={gate !== undefined}>
        {gate?.card}
      </CardSwitch>
    </>
  );
}
