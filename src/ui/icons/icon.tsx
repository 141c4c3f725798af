import { Shape } from '@/device/views/shape';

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

/** The square of the system's symbols. */
const SYMBOL = { top: -960, side: 960 };

export function Icon({ name, size = 22, color, weight = 'medium', native = false }: IconProps) {
  const { colors } = useTheme();
  const tint = color ?? colors.text;
  const Glyph = native ? undefined : WEB_ICONS[name];
  if (Glyph) return <Glyph size={size} color={tint} />;
  return <Shape {...SYMBOL} path={symbolPaths[ICONS[name].android][weight]} size={size} fill={tint} />;
}
