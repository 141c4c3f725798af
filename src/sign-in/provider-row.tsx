import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import type { SignInProvider } from '@/shell/session/sign-in-route';
import { Icon } from '@/ui/icons/icon';
import { SIGN_IN_LOGOS } from '@/ui/logos/sign-in-logos';
import { control, fontSize, radius, spacing, useTheme } from '@/ui/theme';

const MARK_SIZE = 20;
const NAMES = { google: 'Google', apple: 'Apple', github: 'GitHub' };

interface ProviderRowProps {
  provider: SignInProvider;
  /** The sign-in that is under way, if any. */
  running?: SignInProvider | 'default';
  onPress: () => void;
}

export function ProviderRow({ provider, running, onPress }: ProviderRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const Logo = SIGN_IN_LOGOS[provider];
  const labels = { email: t('login.signInWithEmail'), oidc: t('login.signInWithSso') };
  const label =
    provider === 'email' || provider === 'oidc' ? labels[provider] : t('login.signInWith', { name: NAMES[provider] });

  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={running === provider}
      disabled={running !== undefined}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        {
          borderColor: colors.border,
          backgroundColor: pressed ? colors.surfaceRaised : colors.surface,
          opacity: running && running !== provider ? 0.5 : 1,
        },
      ]}
    >
      <View style={styles.side}>
        {Logo ? (
          <Logo size={MARK_SIZE} color={colors.text} />
        ) : (
          <Icon name={provider === 'email' ? 'mail' : 'globe'} size={MARK_SIZE} color={colors.textSecondary} />
        )}
      </View>
      <Text style={[styles.label, { color: colors.text }]}>{label}</Text>
      <View style={styles.side} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: control.row,
    paddingHorizontal: spacing.lg,
    borderRadius: radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
  },
  side: { width: 28 },
  label: { flex: 1, textAlign: 'center', fontSize: fontSize.body, fontWeight: '500' },
});
