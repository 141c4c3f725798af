import { requireNativeView } from 'expo';
import type { ViewProps } from 'react-native';

/** Keeps the system's swipe back from the edge out of its area. */
export const BackGestureShield = requireNativeView<ViewProps>('BackGestureShield');
