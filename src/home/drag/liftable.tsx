import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useStore } from 'zustand';

import type { Grip } from './use-drag';
import { useLiftGesture } from './use-lift-gesture';

interface LiftableProps {
  rowKey: string;
  grip: Grip;
  children: ReactNode;
}

/** A row that can be taken up, and is faint at its old place meanwhile. */
export function Liftable({ rowKey, grip, children }: LiftableProps) {
  const gesture = useLiftGesture(rowKey, grip);
  // On its way to its new place it is all in the user's view already.
  const opacity = useStore(grip.store, ({ lift }) => (lift?.row.key !== rowKey ? 1 : lift.landing ? 0 : 0.3));
  return (
    <GestureDetector gesture={gesture} touchAction="auto">
      <View collapsable={false} style={{ opacity }}>
        {children}
      </View>
    </GestureDetector>
  );
}
