import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useJustCome } from '@/device/double-tap';
import { Pressable } from '@/device/views/pressable';
import { CardSwitch } from '@/ui/card-switch';
import { SpokenText } from '@/ui/spoken-text';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import type { useAppPublish } from '../publish/use-app-publish';

interface PublishBannerProps {
  publish: ReturnType<typeof useAppPublish>;
  /** The agent goes on with the app once the user has answered it. */
  awaitsUser: boolean;
  /** Something else on the page says so already. */
  hidesProgress: boolean;
  bottom: number;
}

/** Says over the page of an app what becomes of its publishing, and that the agent waits for the user. */
export function PublishBanner({ publish, awaitsUser, hidesProgress, bottom }: PublishBannerProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { status, error, reset } = publish;

  const describe = () => {
    if (status === 'deploying') return hidesProgress ? undefined : { text: t('app.publishing'), color: colors.text };
    if (status === 'success') return { text: t('app.publishSucceeded'), color: colors.success, onPress: reset };
    if (status === 'failed') {
      const text = [t('app.publishFailed'), error].filter(Boolean).join(' · ');
      return { text, color: colors.danger, onPress: reset };
    }
    return awaitsUser ? { text: t('home.waitingInput'), color: colors.text } : undefined;
  };
  const banner = describe();
  const hasJustCome = useJustCome(banner?.text);

  return (
    <>
      <SpokenText>{banner?.text}</SpokenText>
      <CardSwitch id={banner?.text ?? 'none'} direction="up" style={[styles.place, { bottom }]}>
        {banner && (
          <Pressable
            role={banner.onPress && 'button'}
            disabled={!banner.onPress}
            onPress={banner.onPress}
            pointerEvents={hasJustCome ? 'none' : undefined}
            style={[styles.banner, { backgroundColor: colors.surface, borderColor: colors.border }]}
          >
            <Text numberOfLines={3} style={[styles.text, { color: banner.color }]}>
              {banner.text}
            </Text>
          </Pressable>
        )}
      </CardSwitch>
    </>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: spacing.lg,
    right: spacing.lg,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  banner: {
    maxWidth: '100%',
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm + 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.xl,
    boxShadow: '0 6px 16px rgba(0,0,0,0.14)',
  },
  text: { fontSize: fontSize.small, fontWeight: '600', textAlign: 'center' },
});
