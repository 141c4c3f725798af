import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { LinearGradient } from '@/device/views/linear-gradient';

import { useTheme } from '../theme';
import { withAlpha } from '../with-alpha';
import { type EdgeWash, washStops } from './wash-stops';

type AtLeastTwo<Value> = [Value, Value, ...Value[]];

interface ProgressiveBlurProps extends EdgeWash {
  backgroundColor?: string;
  /** The opacity of the solid part. */
  washAlpha?: number;
  style?: StyleProp<ViewStyle>;
}

/** Lets content that scrolls under a bar fade into the background at the edge of the screen. */
export function ProgressiveBlur({ backgroundColor, washAlpha = 0.94, style, ...wash }: ProgressiveBlurProps) {
  const { colors } = useTheme();
  if (wash.height <= 0) return null;

  const color = backgroundColor ?? colors.background;
  const stops = washStops(wash);
  const gradient = {
    colors: stops.map(({ opacity }) => withAlpha(color, opacity * washAlpha)) as AtLeastTwo<string>,
    locations: stops.map(({ position }) => Number(position.toFixed(4))) as AtLeastTwo<number>,
  };
  // The gradient's own view takes touches on Android, whatever its style says.
  return (
    <View style={[styles.band, wash.edge === 'top' ? styles.top : styles.bottom, { height: wash.height }, style]}>
      <LinearGradient {...gradient} style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  top: { top: 0 },
  bottom: { bottom: 0 },
});
