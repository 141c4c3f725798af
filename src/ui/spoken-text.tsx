import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

interface SpokenTextProps {
  children?: string;
  /** Gives the text a place on the screen, where a screen reader's user can find it with a finger. */
  style?: StyleProp<TextStyle>;
}

/** A text for screen readers alone. They read it out whenever it changes. */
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
