import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AboveKeyboard } from '@/ui/above-keyboard';
import { ChromeBottom } from '@/ui/chrome/chrome-bottom';
import { useTheme } from '@/ui/theme';

/** How the conversation is placed on its page. */
export interface PagePlacement {
  /** What the page's top bar covers. */
  topInset?: number;
  /** What the page's bottom bar and the keyboard cover, when the composer is hosted. */
  bottomInset?: number;
  /** The composer stands in the page's bottom bar, in this slot. */
  hosted?: boolean;
  hostSlot?: string;
  /** The host keeps the view clear of the keyboard. */
  keyboardAvoided?: boolean;
}

interface ChatFrameProps extends Pick<PagePlacement, 'hosted' | 'hostSlot' | 'keyboardAvoided'> {
  /** Lies over the end of the conversation. */
  bottom: ReactNode;
  onBottomHeight: (height: number) => void;
  children: ReactNode;
}

export function ChatFrame({ hosted, hostSlot, keyboardAvoided, bottom, onBottomHeight, children }: ChatFrameProps) {
  const { colors } = useTheme();
  const frame = { flex: 1, backgroundColor: colors.grouped };
  if (hosted) {
    return (
      <View style={frame}>
        {children}
        <ChromeBottom slot={hostSlot}>{bottom}</ChromeBottom>
      </View>
    );
  }
  const Frame = keyboardAvoided ? View : AboveKeyboard;
  return (
    <Frame style={frame}>
      <View style={{ flex: 1 }}>
        {children}
        <View onLayout={({ nativeEvent }) => onBottomHeight(nativeEvent.layout.height)} style={styles.bottom}>
          {bottom}
        </View>
      </View>
    </Frame>
  );
}

const styles = StyleSheet.create({
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
});
