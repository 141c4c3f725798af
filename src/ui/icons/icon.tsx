import Svg, { Path } from 'react-native-svg';

import { ICONS, type IconName } from './icon-names';
import { symbolPaths } from './symbol-paths';
import { useTheme } from '../theme';
import { WEB_ICONS } from './web-icons';

interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** Applies to system symbols only. */
  weight?: 'medium' | 'bold';
  /** Draws the system symbol even where a vector glyph exists. */
  native?: boolean;
}

export function Icon({ name, size = 22, color, weight = 'medium', native = false }: IconProps) {
  const { colors } = useTheme();
  const tint = color ?? colors.text;
  const Glyph = native ? undefined : WEB_ICONS[name];
  if (Glyph) return <Glyph size={size} color={tint} />;
  return (
    <Svg width={size} height={size} viewBox="0 -960 960 960" aria-hidden>
      <Path d={symbolPaths[ICONS[name].android][weight]} fill={tint} />
    </Svg>
  );
}
