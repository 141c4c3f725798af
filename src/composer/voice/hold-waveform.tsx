import { useEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import {
  WAVE_BAR_COUNT,
  WAVE_BAR_GAP,
  WAVE_BAR_WIDTH,
  WAVE_HEIGHT,
  waveAt,
  waveBarHeight,
  waveBarScale,
} from './voice-levels';

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** The wave repeats itself after so many seconds. */
const ROUND = 20 * Math.PI;
const WIDTH = WAVE_BAR_COUNT * (WAVE_BAR_WIDTH + WAVE_BAR_GAP) - WAVE_BAR_GAP;
const HEIGHTS = Array.from({ length: WAVE_BAR_COUNT }, (_, index) => waveBarHeight(index));

const short = (value: number) => {
  'worklet';
  return Math.round(100 * value) / 100;
};

/** Draws all bars as one shape. To move a view for each bar would cost several times as much. */
function outline(time: number, level: number, flat: number) {
  'worklet';
  const radius = WAVE_BAR_WIDTH / 2;
  let path = '';
  for (let index = 0; index < WAVE_BAR_COUNT; index++) {
    const scale = waveBarScale(waveAt(index, time), level, flat);
    const height = HEIGHTS[index] * scale;
    const left = short(index * (WAVE_BAR_WIDTH + WAVE_BAR_GAP));
    // The round ends are scaled with the bar.
    const end = radius * scale;
    const arc = `a${radius} ${short(end)} 0 0 1`;
    const side = short(height - 2 * end);
    path += `M${left} ${short((WAVE_HEIGHT - height) / 2 + end)}${arc} ${WAVE_BAR_WIDTH} 0v${side}${arc} -${WAVE_BAR_WIDTH} 0z`;
  }
  return path;
}

interface HoldWaveformProps {
  level: number;
  /** The bars lie flat, because the recording will be dropped. */
  flat: boolean;
  color: string;
}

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

  const shape = useAnimatedProps(() => ({ d: outline(time.get(), amplitude.get(), flatness.get()) }));
  return (
    <Svg aria-hidden width={WIDTH} height={WAVE_HEIGHT}>
      <AnimatedPath animatedProps={shape} fill={color} />
    </Svg>
  );
}
