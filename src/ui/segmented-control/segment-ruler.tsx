import { StyleSheet, View } from 'react-native';

import { SegmentLabel, type SegmentLabelLook, type SegmentOption } from './segment-label';

interface SegmentRulerProps {
  options: SegmentOption[];
  look: SegmentLabelLook;
  onTextWidth: (option: string, width: number) => void;
  onWidth?: (option: string, width: number) => void;
}

/** A hidden copy of all labels, which tells how wide they are with room to spare. */
export function SegmentRuler({ options, look, onTextWidth, onWidth }: SegmentRulerProps) {
  return (
    <View aria-hidden style={styles.row}>
      {options.map((option) => (
        <SegmentLabel
          key={option.value}
          {...look}
          option={option}
          onTextWidth={(width) => onTextWidth(option.value, width)}
          onWidth={onWidth && ((width) => onWidth(option.value, width))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 0,
    left: 0,
    // So that nothing wraps.
    width: 4000,
    // In a row, a phone would make them as narrow as the control is before it knows its own width.
    alignItems: 'flex-start',
    opacity: 0,
    pointerEvents: 'none',
  },
});
