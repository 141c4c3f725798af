import { useQueryClient } from '@tanstack/react-query';
import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { type CompletionBannerRecord, useCompletionBanner } from '@/data/running/completion-banner-store';
import { Pressable } from '@/device/views/pressable';
import { chatRoute } from '@/shell/navigation/chat-route';
import { countAbove } from '@/shell/navigation/open-screens';
import { usePush } from '@/shell/navigation/use-push';
import { GlassSurface, glassStyles } from '@/ui/glass';
import { AppChatIcon, RoutineChatIcon } from '@/ui/icons/glyphs';
import { Icon } from '@/ui/icons/icon';
import { SlideFromAbove } from '@/ui/slide-from-above';
import { feedbackColors, fontSize, radius, spacing } from '@/ui/theme';
import { withAlpha } from '@/ui/with-alpha';

import { completionChatKind } from './completion-chat-kind';

const SHOWN_MS = 2260;
const GLYPH = { size: 20, color: feedbackColors.text };

const glyphs = {
  app: <AppChatIcon {...GLYPH} />,
  routine: <RoutineChatIcon {...GLYPH} />,
  chat: <Icon name="chat" {...GLYPH} />,
};

interface CompletionCardProps {
  banner: CompletionBannerRecord;
  top: number;
}

/** Tells how a turn ended, closes by itself, and opens the chat when tapped. */
export function CompletionCard({ banner, top }: CompletionCardProps) {
  const { name, outcome } = banner;
  const { t } = useTranslation();
  const cache = useQueryClient();
  const router = useRouter();
  const navigation = useNavigationContainerRef();
  const push = usePush();
  const [visible, setVisible] = useState(true);
  const close = () => setVisible(false);

  useEffect(() => {
    const timer = setTimeout(close, SHOWN_MS);
    return () => clearTimeout(timer);
  }, []);

  /** A newer banner may have taken the place of this one while it closed. */
  const dismiss = () => {
    const { banner: shown, dismiss: clear } = useCompletionBanner.getState();
    if (shown === banner) clear();
  };
  const open = () => {
    if (!visible) return;
    dismiss();
    const route = chatRoute(banner);
    // An app that is in front with its preview only turns to the chat.
    if (countAbove(navigation?.getRootState(), route) === 0) router.setParams({ chatAskedAt: String(banner.at) });
    else push(route);
  };

  const title = name || t('chat.untitled');
  const status = t(`banner.${outcome}`);
  return (
    <SlideFromAbove top={top} visible={visible} onDismiss={close} onHidden={dismiss}>
      <Pressable
        role="button"
        aria-label={`${title}, ${status}`}
        aria-live="polite"
        accessibilityActions={[{ name: 'dismiss', label: t('banner.dismiss') }]}
        onAccessibilityAction={close}
        onAccessibilityEscape={close}
        onPress={open}
        style={styles.frame}
      >
        <GlassSurface
          colorScheme="light"
          style={[glassStyles.shape, styles.card]}
          fallbackStyle={{ backgroundColor: withAlpha(feedbackColors.background, 0.94) }}
        >
          <View style={styles.glyph}>{glyphs[completionChatKind(cache, banner)]}</View>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <Text numberOfLines={1} style={styles.status}>
              {status}
            </Text>
          </View>
        </GlassSurface>
      </Pressable>
    </SlideFromAbove>
  );
}

const styles = StyleSheet.create({
  frame: {
    borderRadius: radius.lg,
    boxShadow: `0 6px 16px ${withAlpha(feedbackColors.shadow, 0.14)}`,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: feedbackColors.border,
    borderRadius: radius.lg,
  },
  glyph: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: feedbackColors.border,
    borderRadius: radius.sm,
  },
  texts: { flex: 1 },
  title: { fontSize: fontSize.small, fontWeight: '600', color: feedbackColors.shadow },
  status: { fontSize: fontSize.caption, color: feedbackColors.text },
});
