import type { ComponentProps } from 'react';

import { MenuRow } from '@/ui/menus/menu-row';

export const SettingsRow = (row: ComponentProps<typeof MenuRow>) => (
  <MenuRow iconSize={20} numberOfLines={2} {...row} />
);
