import type { ReactNode } from 'react';
import { type Insets, type StyleProp, type ViewStyle } from 'react-native';

import { Pressable } from '@/device/views/pressable';

import { type DetailsItem, DetailsPopup } from './details-popup';
import { useTheme } from '../theme';
import { useMenuAnchor } from './use-menu-anchor';

interface DetailsMenuProps {
  items: DetailsItem[];
  /** What the button shows. */
  children: ReactNode;
  /** Runs on a short press in place of opening the list. A long press always opens it. */
  onPress?: () => void;
  /** Gets the row that the user chooses. Without it, the list only informs. */
  onSelect?: (id: string) => void;
  selectedId?: string;
  accessibilityLabel: string;
  accessibilityHint?: string;
  style?: StyleProp<ViewStyle>;
  hitSlop?: Insets | number;
}

/** A button with a list of titles and subtitles. */
export function DetailsMenu({
  items,
  children,
  onPress,
  onSelect,
  selectedId,
  accessibilityLabel,
  accessibilityHint,
  style,
  hitSlop,
}: DetailsMenuProps) {
  const { colors } = useTheme();
  const { ref, anchor, open, show, close } = useMenuAnchor();
  return (
    <>
      <Pressable
        ref={ref}
        role="button"
        aria-label={accessibilityLabel}
        aria-expanded={open}
        accessibilityHint={accessibilityHint}
        accessibilityActions={[{ name: 'longpress', label: accessibilityLabel }]}
        onAccessibilityAction={show}
        onPress={onPress ?? show}
        onLongPress={show}
        hitSlop={hitSlop}
        style={({ pressed }) => [style, (pressed || open) && { backgroundColor: colors.surfaceRaised }]}
      >
        {children}
      </Pressable>
      {anchor && (
        <DetailsPopup
          visible={open}
          items={items}
          anchor={anchor}
          onClose={close}
          onSelect={onSelect}
          selectedId={selectedId}
        />
      )}
    </>
  );
}
