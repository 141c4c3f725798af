import { type StyleProp, Text, type TextStyle } from 'react-native';

/** The style of a text for screen readers alone. One that is not drawn at all is not read out either. */
export const UNSEEN: TextStyle = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  color: 'transparent',
  pointerEvents: 'none',
  userSelect: 'none',
};

interface SpokenTextProps {
  children?: string;
  /** Gives the text a place on the screen, where a screen reader's user can find it with a finger. */
  style?: StyleProp<TextStyle>;
}

/** A text for screen readers alone. They read it out whenever it changes. */
export const SpokenText = ({ children, style }: SpokenTextProps) => (
  <Text accessibilityLiveRegion="polite" style={[UNSEEN, style]}>
    {children}
  </Text>
);
