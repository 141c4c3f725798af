import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';

/** Moves the keyboard's focus into a page that takes the place of another one without being a new screen. */
export const enterPage = () => {};

/**
 * Properties for the stack of screens, which give the keyboard's focus back to the place where it was. On a phone the system
 * does that itself.
 */
export const returnsFocus: ComponentProps<typeof Stack>['screenListeners'] = undefined;
