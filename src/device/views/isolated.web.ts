import { StyleSheet, type ViewStyle } from 'react-native';

export const { isolated, drawnApart } = StyleSheet.create({
  // Without this the browser lays out a whole list again for one new row.
  isolated: { contain: 'size layout style' } as ViewStyle,
  drawnApart: { willChange: 'transform' } as ViewStyle,
});
