import ArchiveRestore from 'lucide-react-native/icons/archive-arrow-up';
import Trash from 'lucide-react-native/icons/trash';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { outOfReach } from '@/device/out-of-reach';
import { Pressable } from '@/device/views/pressable';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface SwipeActionsProps {
  /** The row covers the actions, so nobody should reach them. */
  hidden: boolean;
  restoring: boolean;
  onRestore: () => void;
  onDelete: () => void;
}

/** What shows behind the end of an archived chat's row when the row is drawn aside. */
export function SwipeActions({ hidden, restoring, onRestore, onDelete }: SwipeActionsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View {...outOfReach(hidden)} style={{ flexDirection: 'row', backgroundColor: colors.surface }}>
      <Action label={t('archived.restore')} color={colors.text} busy={restoring} onPress={onRestore}>
        <ArchiveRestore size={20} color={colors.text} />
      </Action>
      <View style={{ width: StyleSheet.hairlineWidth, backgroundColor: colors.border }} />
      <Action label={t('common.delete')} color={colors.danger} onPress={onDelete}>
        <Trash size={20} color={colors.danger} />
      </Action>
    </View>
  );
}

interface ActionProps {
  label: string;
  color: string;
  busy?: boolean;
  onPress: () => void;
  /** The icon. */
  children: ReactNode;
}

const Action = ({ label, color, busy = false, onPress, children }: ActionProps) => (
  <Pressable role="button" aria-label={label} aria-busy={busy} disabled={busy} onPress={onPress} style={styles.action}>
    {busy ? (
      <ActivityIndicator color={color} />
    ) : (
      <>
        {children}
        <Text numberOfLines={1} style={{ color, fontSize: fontSize.caption }}>
          {label}
        </Text>
      </>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  // In other languages than English a longer label makes the button wider.
  action: {
    minWidth: 80,
    paddingHorizontal: spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
  },
});
