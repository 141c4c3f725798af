import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '../icons/icon';
import type { IconName } from '../icons/icon-names';

export const LABEL_GAP = 4;
/** Larger text would outgrow the control. */
export const MAX_FONT_SCALE = 1.5;

export interface SegmentOption<Value extends string = string> {
  value: Value;
  label: string;
  icon?: IconName;
}

export interface SegmentLabelLook {
  iconSize: number;
  color: string;
  fontSize: number;
  lineHeight: number;
  fontWeight?: '400' | '600';
}

interface SegmentLabelProps extends SegmentLabelLook {
  option: SegmentOption;
  /** How far the text grows with the user's letters. */
  growth?: number;
  onWidth?: (width: number) => void;
  onTextWidth?: (width: number) => void;
}

/** An option's icon and text. */
export function SegmentLabel({
  option,
  iconSize,
  color,
  fontSize,
  lineHeight,
  fontWeight = '600',
  growth = MAX_FONT_SCALE,
  onWidth,
  onTextWidth,
}: SegmentLabelProps) {
  return (
    <View style={styles.row} onLayout={onWidth && ((event) => onWidth(event.nativeEvent.layout.width))}>
      {option.icon && (
        <View>
          <Icon name={option.icon} size={iconSize} color={color} />
        </View>
      )}
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={growth}
        onLayout={onTextWidth && ((event) => onTextWidth(event.nativeEvent.layout.width))}
        style={{ flexShrink: 1, color, fontSize, lineHeight, fontWeight }}
      >
        {option.label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: LABEL_GAP, maxWidth: '100%' },
});
