import type { RefCallback } from 'react';
import type { View } from 'react-native';

/** A ref for a view in which nothing scrolls under a finger while `isHeld`. The system sees to that by itself. */
export const useScrollHold = (_isHeld: () => boolean): RefCallback<View> | undefined => undefined;
