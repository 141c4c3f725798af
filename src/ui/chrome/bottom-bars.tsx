import { StyleSheet } from 'react-native';

import { useKeyboardLift } from '@/device/keyboard/keyboard';

import { frontPage, slotKey, useChromeStore } from './chrome-store';
import { MovedView } from '../moved-view';
import { MeasuredView } from './measured-view';
import { Presence } from './presence';

/** The bottom bars of all pages, of which the front page's is shown, above the keyboard. */
export function BottomBars() {
  const pages = useChromeStore((state) => state.pages);
  const order = useChromeStore((state) => state.order);
  const front = useChromeStore(frontPage);
  const keyboard = useKeyboardLift();
  const placeAt = (height: number) => {
    'worklet';
    return { transform: [{ translateY: -height }] };
  };
  return (
    <MovedView by={keyboard} placeAt={placeAt} pointerEvents="box-none" style={styles.layer}>
      {order.flatMap((id) =>
        [...(pages.get(id)?.bottoms ?? [])].map(([slot, content]) => {
          const key = slotKey(id, slot);
          return (
            <Presence key={key} shown={id === front && slot === pages.get(id)?.slot} touchable glass fadeOut={false}>
              {/* A hidden bar has no content and so no height. That isn't noted, so its page still keeps the room
                  for the bar's return. */}
              <MeasuredView
                pointerEvents="box-none"
                onSize={({ height }) => height > 0 && useChromeStore.getState().setSlotHeight(key, height)}
              >
                {content}
              </MeasuredView>
            </Presence>
          );
        }),
      )}
    </MovedView>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', bottom: 0, left: 0, right: 0, zIndex: 10 },
});
