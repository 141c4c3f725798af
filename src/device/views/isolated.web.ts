import { StyleSheet, type ViewStyle } from 'react-native';

// Without this the browser lays out a whole list again for one new row.
export const { isolated } = StyleSheet.create({ isolated: { contain: 'size layout style' } as ViewStyle });
