import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { putsKeyboardAway } from '@/device/keyboard/keyboard';
import { spacing } from '@/ui/theme';

import { useSidePadding } from './use-side-padding';
import { ErrorBanner } from '../rows/error-banner';

interface EmptyChatProps {
  error?: ChatErrorInfo;
  onRetry?: () => void;
  topInset: number;
  bottomPadding: number;
  children?: ReactNode;
}

/** A chat without messages, which may say why it has none. */
export function EmptyChat({ error, onRetry, topInset, bottomPadding, children }: EmptyChatProps) {
  const sidePadding = useSidePadding();
  return (
    <ScrollView
      alwaysBounceVertical
      {...putsKeyboardAway}
      contentContainerStyle={{ flexGrow: 1, paddingTop: topInset, paddingBottom: bottomPadding }}
    >
      {error && (
        <View style={{ paddingVertical: spacing.lg, paddingHorizontal: sidePadding }}>
          <ErrorBanner error={error} onRetry={onRetry} />
        </View>
      )}
      {children}
    </ScrollView>
  );
}
