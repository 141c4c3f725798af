import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { NuvikAvatar } from '@/chat/rows/nuvik-avatar';
import { Pressable } from '@/device/views/pressable';
import { BaseIcon } from '@/ui/base-icon';
import { Icon } from '@/ui/icons/icon';
import { control, fontSize, radius, spacing, useTheme } from '@/ui/theme';

interface NewChatHeroProps {
  baseName?: string;
  baseIcon?: string;
  /** The chat belongs to this base for good. */
  locked?: boolean;
  onPickBase?: () => void;
  /** What the first message will start. */
  variant?: 'chat' | 'app' | 'routine';
}

/** What an empty chat shows: who answers, and for which base. */
export function NewChatHero({ baseName, baseIcon, locked = false, onPickBase, variant = 'chat' }: NewChatHeroProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.hero}>
      <View style={[styles.badge, { backgroundColor: colors.surfaceRaised }]}>
        {variant === 'chat' ? (
          <NuvikAvatar size={30} />
        ) : (
          <Icon name={variant === 'app' ? 'app' : 'clock'} size={26} color={colors.text} />
        )}
      </View>
      <View style={styles.texts}>
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {variant === 'chat' ? t('chat.hero.title') : t(`home.starters.hero.${variant}`)}
        </Text>
        {variant === 'chat' && (
          <Text style={[styles.subtitle, { color: colors.textSecondary }]}>{t('chat.hero.subtitle')}</Text>
        )}
      </View>
      {(baseName || onPickBase) && (
        <Pressable
          role="button"
          disabled={locked || !onPickBase}
          onPress={onPickBase}
          style={({ pressed }) => [
            styles.chip,
            { backgroundColor: pressed ? colors.surfaceRaised : colors.surface, borderColor: colors.border },
          ]}
        >
          <BaseIcon icon={baseIcon} size={18} />
          <Text numberOfLines={1} style={[styles.baseName, { color: colors.text }]}>
            {baseName || t('home.pickProject')}
          </Text>
          {!locked && (
            <View>
              <Icon name="chevronDown" size={14} color={colors.muted} />
            </View>
          )}
        </Pressable>
      )}
      {locked && baseName && <Text style={[styles.hint, { color: colors.muted }]}>{t('chat.hero.locked')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: spacing.md, paddingHorizontal: spacing.lg, paddingVertical: spacing.xl },
  badge: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  texts: { alignItems: 'center', gap: spacing.xs },
  title: { fontSize: 22, fontWeight: '600', textAlign: 'center' },
  subtitle: { fontSize: fontSize.body, textAlign: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    maxWidth: 260,
    minHeight: control.button,
    paddingHorizontal: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  baseName: { flexShrink: 1, fontSize: fontSize.small, fontWeight: '500' },
  hint: { fontSize: fontSize.caption, textAlign: 'center' },
});
