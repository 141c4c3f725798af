import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';

import { Pressable } from '@/device/views/pressable';

import type { MenuAnchor } from './menu-popup';
import { Popup } from './popup';
import { Icon } from '../icons/icon';
import { fontSize, spacing, useTheme } from '../theme';
import { useFontScale } from '../use-large-text';

const MAX_WIDTH = 320;
/** With this much room, or half the window, the list opens downward even if there is more above. */
const ENOUGH_HEIGHT = 320;
const MAX_SHARE = 0.65;
const GAP = spacing.sm;
const MARGIN = spacing.lg;

export interface DetailsItem {
  id: string;
  title: string;
  subtitle?: string;
}

interface WindowSize {
  width: number;
  height: number;
}

/** Puts the list below or above its button, in line with the button's right edge as far as the window allows. */
export function placeDetails(anchor: MenuAnchor, window: WindowSize, insets: EdgeInsets) {
  const leftmost = insets.left + MARGIN;
  const rightmost = window.width - insets.right - MARGIN;
  const width = Math.min(MAX_WIDTH, rightmost - leftmost);
  const left = Math.max(leftmost, Math.min(anchor.x + anchor.width, rightmost) - width);

  const bottom = anchor.y + anchor.height;
  const below = window.height - insets.bottom - MARGIN - bottom - GAP;
  const above = anchor.y - insets.top - MARGIN - GAP;
  const opensDown = below >= Math.min(ENOUGH_HEIGHT, window.height / 2) || below >= above;
  const maxHeight = Math.max(0, Math.min(window.height * MAX_SHARE, opensDown ? below : above));
  return {
    left,
    width,
    maxHeight,
    ...(opensDown ? { top: bottom + GAP } : { bottom: window.height - anchor.y + GAP }),
  };
}

interface DetailsPopupProps {
  /** False while the list fades out. */
  visible?: boolean;
  items: DetailsItem[];
  anchor: MenuAnchor;
  onClose: () => void;
  /** Gets the row that the user chooses. Without it, the list only informs. */
  onSelect?: (id: string) => void;
  selectedId?: string;
}

export function DetailsPopup({ visible = true, items, anchor, onClose, onSelect, selectedId }: DetailsPopupProps) {
  const { colors } = useTheme();
  const place = placeDetails(anchor, useWindowDimensions(), useSafeAreaInsets());
  const choose = (id: string) => {
    onClose();
    onSelect?.(id);
  };
  return (
    <Popup visible={visible} onClose={onClose} role={onSelect && 'radiogroup'} style={place}>
      <ScrollView bounces={false}>
        {items.map((item, index) => (
          <Fragment key={item.id}>
            {index > 0 && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
            <Entry {...item} selected={item.id === selectedId} onPress={onSelect && (() => choose(item.id))} />
          </Fragment>
        ))}
      </ScrollView>
    </Popup>
  );
}

function Entry({ title, subtitle, selected, onPress }: DetailsItem & { selected: boolean; onPress?: () => void }) {
  const { colors } = useTheme();
  const label = [title, subtitle].filter(Boolean).join(', ');
  // Large text may take more lines: cut off, the choices could not be told apart.
  const numberOfLines = Math.ceil(useFontScale());
  const text = (
    <View style={{ flex: 1 }}>
      <Text numberOfLines={numberOfLines} style={{ color: colors.text, fontSize: fontSize.small }}>
        {title}
      </Text>
      {subtitle && (
        <Text
          numberOfLines={numberOfLines}
          adjustsFontSizeToFit
          minimumFontScale={0.85}
          style={{ color: colors.textSecondary, fontSize: fontSize.caption }}
        >
          {subtitle}
        </Text>
      )}
    </View>
  );
  if (!onPress) {
    return (
      <View accessible aria-label={label} style={styles.entry}>
        {text}
      </View>
    );
  }
  return (
    <Pressable
      role="radio"
      aria-label={label}
      aria-checked={selected}
      onPress={onPress}
      style={({ pressed }) => [styles.entry, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      {text}
      <View style={{ width: 16 }}>{selected && <Icon name="check" size={16} />}</View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: spacing.lg },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 44,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
    outlineOffset: -2,
  },
});
