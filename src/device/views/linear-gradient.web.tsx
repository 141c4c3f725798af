import { View, type ViewStyle } from 'react-native';

import type * as device from './linear-gradient';

type Props = React.ComponentProps<typeof device.LinearGradient>;

/** A browser has gradients itself. */
export function LinearGradient({ colors, locations, style }: Props) {
  const stops = colors.map((color, index) => `${String(color)} ${locations![index] * 100}%`);
  return <View style={[style, { backgroundImage: `linear-gradient(${stops.join()})` } as ViewStyle]} />;
}
