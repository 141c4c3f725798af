import type { RefCallback } from 'react';
import type { View } from 'react-native';

/** A ref for a view that is drawn after those beside it, and comes before them for a keyboard. The system goes by places. */
export const reachedFirst: RefCallback<View> | undefined = undefined;
