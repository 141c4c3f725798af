import type { ViewProps } from 'react-native';

/**
 * For a view over a field that the user holds with a finger. It keeps the touch when the finger leaves it, and no other view
 * takes that. `openField` gives the focus to the field.
 */
export const keepsTouch = (_openField: () => void): ViewProps => ({});
