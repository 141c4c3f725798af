import type { ComponentType, ReactNode } from 'react';
import Svg, { Path, type PathProps } from 'react-native-svg';

export interface LogoProps {
  size: number;
  /** Taken by the shapes that are drawn in the current colour; brand colours stay. */
  color?: string;
}

export type Logo = ComponentType<LogoProps>;

export function LogoFrame({ size, color, viewBox, children }: LogoProps & { viewBox: string; children: ReactNode }) {
  return (
    <Svg width={size} height={size} viewBox={viewBox} color={color} fill="none" aria-hidden>
      {children}
    </Svg>
  );
}

/** A logo of plain shapes, the lowest first. */
export const logo = (viewBox: string, ...shapes: PathProps[]): Logo =>
  function ShapeLogo(props) {
    return (
      <LogoFrame viewBox={viewBox} {...props}>
        {shapes.map((shape, index) => (
          <Path key={index} {...shape} />
        ))}
      </LogoFrame>
    );
  };
