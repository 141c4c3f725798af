import { StyleSheet, View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { useComposerMargin } from '@/composer/use-composer-margin';
import { radius, spacing, useTheme } from '@/ui/theme';

import { ErrorBanner } from '../rows/error-banner';

interface ErrorPanelProps {
  error: ChatErrorInfo;
  onRetry?: () => void;
}

/** What the user tried in vain, on top of the composer: there it is seen wherever the conversation stands. */
export function ErrorPanel(props: ErrorPanelProps) {
  const { colors } = useTheme();
  const marginHorizontal = useComposerMargin();
  return (
    <View style={[styles.panel, { marginHorizontal, borderColor: colors.border, backgroundColor: colors.background }]}>
      <ErrorBanner {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    marginBottom: spacing.xs,
    paddingHorizontal: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
