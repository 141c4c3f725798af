import type { ComponentProps } from 'react';

import { Icon } from '../icons/icon';
import type { IconName } from '../icons/icon-names';
import { ListRow } from '../lists/list-row';
import { control, useTheme } from '../theme';

interface MenuRowProps extends Omit<ComponentProps<typeof ListRow>, 'leading'> {
  icon: IconName;
  iconSize?: number;
  /** By default the icon has the colour of the title. */
  iconColor?: string;
}

/** An entry of a menu: an icon, and what it does. */
export function MenuRow({ icon, iconSize = control.iconSm, iconColor, ...row }: MenuRowProps) {
  const { colors } = useTheme();
  const color = iconColor ?? (row.destructive ? colors.danger : colors.text);
  return <ListRow variant="menu" leading={<Icon name={icon} size={iconSize} color={color} />} {...row} />;
}
