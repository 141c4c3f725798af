import type { View } from 'react-native';

type Report = (size: { width: number; height: number }) => void;

/** Measures a view in a layout effect, before it is first seen. */
export const measureAtOnce = (view: View, report: Report) =>
  view.measure((_x, _y, width, height) => report({ width, height }));
