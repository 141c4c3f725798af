import Svg, { Path } from 'react-native-svg';

import { markPath } from './mark-path';

export function BrandMark({ size, color }: { size: number; color: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Path d={markPath} fill={color} />
    </Svg>
  );
}
