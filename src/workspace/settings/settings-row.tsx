import type { ComponentProps } from 'react';

import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { ListRow } from '@/ui/lists/list-row';
import { useTheme } from '@/ui/theme';

/** A row of the settings, with an icon before it. */
export function SettingsRow({ icon, ...row }: { icon: IconName } & ComponentProps<typeof ListRow>) {
  const { colors } = useTheme();
  const color = row.destructive ? colors.danger : colors.text;
  return <ListRow variant="menu" numberOfLines={2} leading={<Icon name={icon} size={20} color={color} />} {...row} />;
}
