import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

export const { isolated, drawnApart, breaksAnywhere } = StyleSheet.create({
  // Otherwise the browser would lay out a whole list again for each new row.
  isolated: { contain: 'size layout style' } as ViewStyle,
  drawnApart: { willChange: 'transform' } as ViewStyle,
  // Otherwise the browser would look for the longest word, which takes minutes in Thai or Burmese without blanks.
  breaksAnywhere: { wordWrap: 'anywhere' } as object as TextStyle,
});
