import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IUserMeVo } from '@/api/auth/user-me';
import { Pressable } from '@/device/views/pressable';
import { Avatar } from '@/ui/avatar';
import { Icon } from '@/ui/icons/icon';
import { fontSize, spacing, useTheme } from '@/ui/theme';

export function AccountCard({ user, onPress }: { user?: IUserMeVo; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={t('settings.account')}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      <Avatar name={user?.name} uri={user?.avatar} size={44} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: colors.text }]}>
          {user?.name}
        </Text>
        <Text numberOfLines={1} style={[styles.email, { color: colors.muted }]}>
          {user?.email}
        </Text>
      </View>
      <Icon name="chevronRight" size={16} color={colors.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.lg },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: fontSize.body, fontWeight: '600' },
  email: { fontSize: fontSize.small },
});
