import { useId } from 'react';
import Svg, { Defs, LinearGradient, Mask, RadialGradient, Rect, Stop } from 'react-native-svg';

interface Light {
  color: string;
  /** How far the light reaches, as a part of the whole glow. */
  radius: number;
}

export interface GlowLook {
  /** The colour that rises from the bottom edge, behind the lights. */
  floor?: string;
  /** The lights, beginning with the one at the back. */
  lights: Light[];
}

const FULL = { width: '100%', height: '100%' } as const;

/** A soft light that stands on the bottom edge of its frame, and has no upper edge. */
export function Glow({ floor, lights }: GlowLook) {
  const id = useId();
  const nameOf = (part: string | number) => `${id}${part}`;
  const linkTo = (part: string | number) => `url(#${nameOf(part)})`;
  return (
    <Svg {...FULL}>
      <Defs>
        <LinearGradient id={nameOf('fade')} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="#fff" stopOpacity={0} />
          <Stop offset="0.23" stopColor="#fff" stopOpacity={1} />
        </LinearGradient>
        <Mask id={nameOf('mask')}>
          <Rect {...FULL} fill={linkTo('fade')} />
        </Mask>
        {floor && (
          <LinearGradient id={nameOf('floor')} x1="0" y1="1" x2="0" y2="0">
            <Stop offset="0" stopColor={floor} stopOpacity={1} />
            <Stop offset="1" stopColor={floor} stopOpacity={0} />
          </LinearGradient>
        )}
        {lights.map(({ color, radius }, index) => (
          <RadialGradient key={color} id={nameOf(index)} cx="0.5" cy="0.94" fx="0.5" fy="0.94" r={radius}>
            <Stop offset="0" stopColor={color} stopOpacity={1} />
            <Stop offset="0.45" stopColor={color} stopOpacity={0.62} />
            <Stop offset="1" stopColor={color} stopOpacity={0} />
          </RadialGradient>
        ))}
      </Defs>
      {floor && <Rect {...FULL} fill={linkTo('floor')} mask={linkTo('mask')} />}
      {lights.map(({ color }, index) => (
        <Rect key={color} {...FULL} fill={linkTo(index)} mask={linkTo('mask')} />
      ))}
    </Svg>
  );
}
