import type { ReactNode } from 'react';
import { Modal, type Role, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Pressable } from '@/device/views/pressable';

import { radius, useTheme } from '../theme';
import { withAlpha } from '../with-alpha';

interface PopupProps {
  visible: boolean;
  onClose: () => void;
  role?: Role;
  /** Places the card in the window. */
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card that floats above everything until it is left. */
export function Popup({ visible, onClose, role, style, children }: PopupProps) {
  const { colors } = useTheme();
  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
    >
      <View
        role={role}
        aria-modal
        onAccessibilityEscape={onClose}
        style={[
          styles.card,
          {
            borderColor: colors.border,
            backgroundColor: colors.background,
            boxShadow: `0 4px 16px ${withAlpha(colors.text, 0.15)}`,
          },
          style,
        ]}
      >
        {children}
      </View>
      {/* Under the card, and behind it: a browser gives the focus to what it finds first. */}
      <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={[StyleSheet.absoluteFill, styles.under]} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  // Where nothing can be chosen it has the focus, which would be drawn around the window.
  under: { zIndex: -1, outlineStyle: 'solid', outlineWidth: 0 },
  card: { position: 'absolute', borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.md, overflow: 'hidden' },
});
