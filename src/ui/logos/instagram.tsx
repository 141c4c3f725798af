import { useId } from 'react';
import { Defs, Path, RadialGradient, Stop } from 'react-native-svg';

import { LogoFrame, type LogoProps } from './logo';

const tile = 'M6.5 1.5h11a5 5 0 0 1 5 5v11a5 5 0 0 1-5 5h-11a5 5 0 0 1-5-5v-11a5 5 0 0 1 5-5z';

const camera =
  'M8.5 4.8h7a3.7 3.7 0 0 1 3.7 3.7v7a3.7 3.7 0 0 1-3.7 3.7h-7a3.7 3.7 0 0 1-3.7-3.7v-7a3.7 3.7 0 0 1 3.7-3.7zM12 8.7a3.3 3.3 0 1 0 0 6.6 3.3 3.3 0 0 0 0-6.6z';

const gradient = { gradientUnits: 'userSpaceOnUse', cx: 0, cy: 0, r: 1 } as const;

export function Instagram(props: LogoProps) {
  // Gradient ids are global to a web page: a hidden copy with the same ones would blank this drawing.
  const id = useId();
  const [warm, cool] = [`${id}warm`, `${id}cool`];
  return (
    <LogoFrame viewBox="0 0 24 24" {...props}>
      <Defs>
        <RadialGradient id={warm} {...gradient} gradientTransform="translate(7.08 24.12) scale(19.4 20.8)">
          <Stop offset={0.1} stopColor="#FFDD55" />
          <Stop offset={0.5} stopColor="#FF543E" />
          <Stop offset={1} stopColor="#C837AB" />
        </RadialGradient>
        <RadialGradient id={cool} {...gradient} gradientTransform="translate(-2 3) rotate(79) scale(9.3 38)">
          <Stop offset={0.128} stopColor="#3771C8" />
          <Stop offset={1} stopColor="#6600FF" stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Path fill={`url(#${warm})`} d={tile} />
      <Path fill={`url(#${cool})`} d={tile} />
      <Path stroke="white" strokeWidth={1.6} d={camera} />
      <Path fill="white" d="M16.1 6.95a.95.95 0 1 1 0 1.9.95.95 0 0 1 0-1.9z" />
    </LogoFrame>
  );
}
