import { cloneElement, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { hasKeys } from '@/device/keyboard/keyboard';

import { type MenuItem, MenuPopup } from './menu-popup';
import { useTheme } from '../theme';
import { useMenuAnchor } from './use-menu-anchor';
import { withAlpha } from '../with-alpha';

type Row = ReactElement<{ onPress?: () => void; onLongPress?: () => void }>;

interface RowContextMenuProps {
  items: MenuItem[];
  /** Its own `onLongPress` gives way to the menu. */
  children: Row;
}

export function RowContextMenu({ items, children }: RowContextMenuProps) {
  const { colors } = useTheme();
  const { ref, anchor, open, show, close } = useMenuAnchor();
  return (
    <View ref={ref} collapsable={false}>
      <LongPressed row={children} onLongPress={show} />
      {open && (
        <View style={[StyleSheet.absoluteFill, styles.tint, { backgroundColor: withAlpha(colors.text, 0.06) }]} />
      )}
      {anchor && <MenuPopup visible={open} anchor={anchor} items={items} onClose={close} />}
    </View>
  );
}

/**
 * Opens the menu on a long press. Few people hold a mouse button on a row, and not every keyboard has a key for menus,
 * so there a plain press opens it as well, where the row does nothing else on a press.
 */
const LongPressed = ({ row, onLongPress }: { row: Row; onLongPress: () => void }) =>
  cloneElement(row, { onLongPress, ...(hasKeys() && !row.props.onPress && { onPress: onLongPress }) });

const styles = StyleSheet.create({ tint: { pointerEvents: 'none' } });
