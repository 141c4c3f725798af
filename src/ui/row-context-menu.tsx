import { cloneElement, type ReactElement, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { playHaptic } from '@/device/haptics';

import { type MenuAnchor, type MenuItem, MenuPopup } from './menu-popup';
import { useTheme } from './theme';
import { withAlpha } from './with-alpha';

type Row = ReactElement<{ onLongPress?: () => void }>;

interface RowContextMenuProps {
  items: MenuItem[];
  /** Its own `onLongPress` gives way to the menu. */
  children: Row;
}

export function RowContextMenu({ items, children }: RowContextMenuProps) {
  const { colors } = useTheme();
  const row = useRef<View>(null);
  // The anchor outlives the menu, which still fades out at its place.
  const [anchor, setAnchor] = useState<MenuAnchor>();
  const [open, setOpen] = useState(false);

  const show = () =>
    row.current?.measureInWindow((x, y, width, height) => {
      if (width <= 0 || height <= 0) return;
      playHaptic('light');
      setAnchor({ x, y, width, height });
      setOpen(true);
    });

  return (
    <View ref={row} collapsable={false}>
      <LongPressed row={children} onLongPress={show} />
      {open && (
        <View style={[StyleSheet.absoluteFill, styles.tint, { backgroundColor: withAlpha(colors.text, 0.06) }]} />
      )}
      {anchor && <MenuPopup visible={open} anchor={anchor} items={items} onClose={() => setOpen(false)} />}
    </View>
  );
}

const LongPressed = ({ row, onLongPress }: { row: Row; onLongPress: () => void }) => cloneElement(row, { onLongPress });

const styles = StyleSheet.create({ tint: { pointerEvents: 'none' } });
