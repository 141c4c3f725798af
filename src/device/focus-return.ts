import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';

/** For the stack of screens: whoever comes back to one has the keyboard's focus where it was. The system sees to it. */
export const returnsFocus: ComponentProps<typeof Stack>['screenListeners'] = undefined;
