import { use } from 'react';
import { StyleSheet, View } from 'react-native';

import type { IGetBaseItem } from '@/api/base/get-base';
import { Pressable } from '@/device/views/pressable';
import { BaseIcon } from '@/ui/base-icon';
import { Chevron } from '@/ui/chevron';
import { IconButton } from '@/ui/icons/icon-button';
import { radius, spacing, useTheme } from '@/ui/theme';

import type { BasePageRow } from './list-rows';
import { PageHostContext } from './page-host';
import { SectionTitle } from './section-title';
import { ROW_PRESS_DELAY_MS } from '../scroll-press-guard';

/** What the title of a base shows, in the list as well as while it's dragged. */
export function BaseTitle({ base, collapsed }: { base: IGetBaseItem; collapsed?: boolean }) {
  const { colors } = useTheme();
  return (
    <SectionTitle
      icon={<BaseIcon icon={base.icon ?? undefined} size={16} containerSize={24} color={colors.muted} />}
      title={base.name}
    >
      {collapsed !== undefined && <Chevron direction={collapsed ? 'right' : 'down'} />}
    </SectionTitle>
  );
}

/** The title of a base. A press on it folds the list of the base; the button beside it opens the base. */
export function BaseHeaderRow({ row }: { row: BasePageRow }) {
  const { t, colors, guarded, toggleBase, openTree } = use(PageHostContext)!;
  const { base, collapsed } = row;

  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={`${base.name}, ${t(collapsed ? 'home.expand' : 'home.collapse')}`}
        aria-expanded={!collapsed}
        unstable_pressDelay={ROW_PRESS_DELAY_MS}
        onPress={guarded(() => toggleBase?.(base))}
        style={({ pressed }) => [styles.title, pressed && toggleBase && { backgroundColor: colors.surfaceRaised }]}
      >
        <BaseTitle base={base} collapsed={toggleBase && collapsed} />
      </Pressable>
      {!collapsed && (
        <IconButton
          name="folder"
          frame={32}
          size={20}
          color={colors.muted}
          pressDelay={ROW_PRESS_DELAY_MS}
          accessibilityLabel={t('home.openTree', { name: base.name })}
          onPress={guarded(() => openTree(base))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.sm,
    paddingHorizontal: spacing.sm,
  },
  title: { flexShrink: 1, paddingHorizontal: spacing.sm, borderRadius: radius.sm },
});
