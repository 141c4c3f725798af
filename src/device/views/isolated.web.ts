import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

export const { isolated, drawnApart, breaksAnywhere } = StyleSheet.create({
  // Without this the browser lays out a whole list again for one new row.
  isolated: { contain: 'size layout style' } as ViewStyle,
  drawnApart: { willChange: 'transform' } as ViewStyle,
  // Else the browser looks for the longest word, which takes minutes where Thai or Burmese has no blanks.
  breaksAnywhere: { wordWrap: 'anywhere' } as object as TextStyle,
});
