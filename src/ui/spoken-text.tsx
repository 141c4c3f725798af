import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

interface SpokenTextProps {
  children?: string;
  /** Where a finger finds it. */
  style?: StyleProp<TextStyle>;
}

/** Is read out whenever it changes, and seen by nobody. */
export const SpokenText = ({ children, style }: SpokenTextProps) => (
  <Text accessibilityLiveRegion="polite" style={[styles.unseen, style]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  // A text that is not drawn at all is not read out either.
  unseen: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    color: 'transparent',
    pointerEvents: 'none',
  },
});
