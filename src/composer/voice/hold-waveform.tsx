import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

import {
  WAVE_BAR_COUNT,
  WAVE_BAR_GAP,
  WAVE_BAR_WIDTH,
  WAVE_HEIGHT,
  waveAt,
  waveBarHeight,
  waveBarScale,
} from './voice-levels';

interface HoldWaveformProps {
  level: number;
  /** The take will be dropped: the bars lie down. */
  flat: boolean;
  color: string;
}

/** The wave is back where it began after so many seconds. */
const ROUND = 20 * Math.PI;
const BARS = Array.from({ length: WAVE_BAR_COUNT }, (_, index) => index);

/** Bars that always move, and more so the louder it is. */
export function HoldWaveform({ level, flat, color }: HoldWaveformProps) {
  const time = useSharedValue(0);
  const amplitude = useSharedValue(level);
  const flatness = useSharedValue(flat ? 1 : 0);

  useEffect(() => {
    time.set(withRepeat(withTiming(ROUND, { duration: ROUND * 1000, easing: Easing.linear }), -1));
    return () => cancelAnimation(time);
  }, [time]);
  useEffect(() => amplitude.set(withTiming(level, { duration: 90 })), [amplitude, level]);
  useEffect(() => flatness.set(withTiming(flat ? 1 : 0, { duration: 160 })), [flatness, flat]);

  return (
    <View aria-hidden style={styles.row}>
      {BARS.map((index) => (
        <Bar key={index} index={index} color={color} time={time} amplitude={amplitude} flatness={flatness} />
      ))}
    </View>
  );
}

interface BarProps {
  index: number;
  color: string;
  time: SharedValue<number>;
  amplitude: SharedValue<number>;
  flatness: SharedValue<number>;
}

function Bar({ index, color, time, amplitude, flatness }: BarProps) {
  const scaled = useAnimatedStyle(() => ({
    transform: [{ scaleY: waveBarScale(waveAt(index, time.get()), amplitude.get(), flatness.get()) }],
  }));
  return <Animated.View style={[styles.bar, { height: waveBarHeight(index), backgroundColor: color }, scaled]} />;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: WAVE_BAR_GAP,
    height: WAVE_HEIGHT,
  },
  bar: { width: WAVE_BAR_WIDTH, borderRadius: WAVE_BAR_WIDTH / 2 },
});
