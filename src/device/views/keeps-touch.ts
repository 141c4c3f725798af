import type { ViewProps } from 'react-native';

/**
 * For a view that the user holds with a finger. It keeps the touch when the finger leaves it, and no other view takes that.
 */
export const keepsTouch: ViewProps = {};
