import type { RefCallback } from 'react';
import type { View } from 'react-native';

/**
 * A ref for a view that stands before the views beside it but is drawn after them. It lets a keyboard reach that view first.
 * A phone goes by the places of views and needs no help.
 */
export const reachedFirst: RefCallback<View> | undefined = undefined;
