import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useStore } from 'zustand';

import type { DragRow } from './list-rows';
import type { Grip } from './use-drag';
import { useLiftGesture } from './use-lift-gesture';

interface LiftableProps {
  row: DragRow;
  grip: Grip;
  children: ReactNode;
}

/** A row that can be taken up, and is faint at its old place meanwhile. */
export function Liftable({ row, grip, children }: LiftableProps) {
  const gesture = useLiftGesture(row, grip);
  // On its way to its new place it is all in the user's view already.
  const opacity = useStore(grip.store, ({ lift }) => (lift?.row.key !== row.key ? 1 : lift.landing ? 0 : 0.3));
  return (
    <GestureDetector gesture={gesture} touchAction="auto">
      <View collapsable={false} style={{ opacity }}>
        {children}
      </View>
    </GestureDetector>
  );
}
