import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

import { MovedView } from '../moved-view';
import { radius } from '../theme';
import { CHROME_CONTROL } from './constants';

interface CentreLaneProps {
  /** The width at which titles are cut. All rows share it, so that one title grows or shrinks into the next. */
  centre: SharedValue<number>;
  /** The width that the title may take, once it is known. */
  room?: number;
  onWidth: (width: number) => void;
  children: ReactNode;
}

export function CentreLane({ centre, room, onWidth, children }: CentreLaneProps) {
  // The first title shows in full until its width is known. That is a rounded number, so 2 is added: else the title's
  // border might be cut off.
  const placeAt = (width: number) => {
    'worklet';
    return { width: width ? width + 2 : '100%' } as const;
  };
  return (
    <MovedView by={centre} placeAt={placeAt} style={styles.cut}>
      <View style={[styles.lane, room ? { left: '50%', width: room, marginLeft: -room / 2 } : { left: 0, right: 0 }]}>
        <View
          style={{ maxWidth: room }}
          onLayout={({ nativeEvent }) => {
            const width = Math.round(nativeEvent.layout.width);
            if (width > 0) onWidth(width);
          }}
        >
          {children}
        </View>
      </View>
    </MovedView>
  );
}

const styles = StyleSheet.create({
  cut: { height: CHROME_CONTROL, borderRadius: radius.pill, overflow: 'hidden' },
  lane: { position: 'absolute', top: 0, bottom: 0, alignItems: 'center', justifyContent: 'center' },
});
