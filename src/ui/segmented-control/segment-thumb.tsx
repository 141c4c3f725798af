import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, {
  type DerivedValue,
  interpolate,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';

import { transition, TransitionView } from '@/device/views/transition-view';

import { springCurve } from '../spring-curve';
import { springs } from '../springs';

const SLIDE_MS = 350;
const slides = transition('transform', SLIDE_MS, springCurve(springs.snappy, SLIDE_MS));

interface SegmentThumbProps {
  selected: number;
  /** The widths of all segments. */
  widths: number[];
  places: number[];
  foldedWidth: number;
  /** Where the thumb stands, in segments, when something else than the selection moves it, such as a swipe. */
  position?: DerivedValue<number>;
  fold?: DerivedValue<number>;
  style: StyleProp<ViewStyle>;
}

/** Lies behind the selected segment, and slides to the next one. */
export function SegmentThumb({ style, ...props }: SegmentThumbProps) {
  const { selected, widths, places, position, fold } = props;
  const isStill = useReducedMotion();
  if (position || fold) return <DrivenThumb {...props} style={[styles.thumb, style]} />;
  const place = { width: widths[selected], transform: [{ translateX: places[selected] }] };
  // Before the control knows its width, there is no place to slide from.
  return widths[selected] > 0 && <TransitionView style={[styles.thumb, style, place, !isStill && slides]} />;
}

function DrivenThumb({ selected, widths, places, foldedWidth, position, fold, style }: SegmentThumbProps) {
  const steps = widths.map((_, index) => index);
  const unfolded = useSharedValue(0);
  const folded = fold ?? unfolded;
  const chosen = useSharedValue(selected);
  const thumbAt = position ?? chosen;
  useEffect(() => chosen.set(withSpring(selected, springs.snappy)), [chosen, selected]);
  const place = useAnimatedStyle(() => {
    const at = thumbAt.get();
    // With a single option there is nothing to interpolate between.
    const read = (values: number[]) => (steps.length > 1 ? interpolate(at, steps, values) : values[0]);
    return {
      width: interpolate(folded.get(), [0, 1], [read(widths), foldedWidth]),
      transform: [{ translateX: interpolate(folded.get(), [0, 1], [read(places), 0]) }],
    };
  });
  return <Animated.View style={[style, place]} />;
}

const styles = StyleSheet.create({ thumb: { position: 'absolute', pointerEvents: 'none' } });
