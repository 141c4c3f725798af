import type { ReactNode } from 'react';
import { Modal, type Role, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { outOfReach } from '@/device/out-of-reach';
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
        {...outOfReach(!visible)}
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
      {/* Lies under the card, but comes after it in the tree: a browser gives the focus to the first control that it
          finds. */}
      <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={[StyleSheet.absoluteFill, styles.under]} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  // In a list without choices this view gets the focus, and its ring would be drawn around the window.
  under: { zIndex: -1, outlineStyle: 'solid', outlineWidth: 0 },
  card: { position: 'absolute', borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.md, overflow: 'hidden' },
});
