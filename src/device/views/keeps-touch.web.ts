import type { ViewStyle } from 'react-native';

/** A browser would scroll with the finger, or select text. */
export const keepsTouch = { touchAction: 'none', userSelect: 'none' } as ViewStyle;
