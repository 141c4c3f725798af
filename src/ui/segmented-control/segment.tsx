import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { type DerivedValue, interpolate } from 'react-native-reanimated';

import { Pressable } from '@/device/views/pressable';

import { MovedView } from '../moved-view';
import { radius } from '../theme';

/** Where a foldable control puts its segments. */
export interface SegmentPlaces {
  /** 0 while the control shows all segments, 1 when it shows the selected one alone. */
  fold?: DerivedValue<number>;
  inset: number;
  /** Where this segment begins while all segments show. */
  left: number;
  width: number;
  foldedWidth: number;
}

interface SegmentProps {
  selected: boolean;
  disabled: boolean;
  paddingVertical: number;
  /** How much of the row it takes where the control doesn't fold. */
  share: number;
  /** Given in a control that can fold. */
  places?: SegmentPlaces;
  onPress: () => void;
  children: ReactNode;
}

export function Segment({ selected, disabled, paddingVertical, share, places, onPress, children }: SegmentProps) {
  const placeAt = (folded: number) => {
    'worklet';
    if (!places) return {};
    const { inset, left, width, foldedWidth } = places;
    return {
      left: interpolate(folded, [0, 1], [inset + left, inset]),
      width: selected ? interpolate(folded, [0, 1], [width, foldedWidth]) : width,
      opacity: selected ? 1 : 1 - folded,
    };
  };
  return (
    <MovedView
      by={places?.fold}
      placeAt={placeAt}
      style={places ? { position: 'absolute', top: places.inset, bottom: places.inset } : { flex: share }}
    >
      <Pressable
        role="tab"
        aria-selected={selected}
        aria-hidden={disabled}
        disabled={disabled}
        onPress={onPress}
        hitSlop={TOUCH_MARGIN}
        style={[styles.button, { paddingVertical }]}
      >
        {children}
      </Pressable>
    </MovedView>
  );
}

/** The control is lower than a finger needs, so touches right above and below it count as well. */
export const TOUCH_MARGIN = { top: 6, bottom: 6 };

const styles = StyleSheet.create({
  button: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    // The track clips what lies outside.
    outlineOffset: -2,
  },
});
