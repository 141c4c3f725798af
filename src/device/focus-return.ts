import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';
import type { ScrollView, TextInput, TextInputProps, View } from 'react-native';

/**
 * Moves the keyboard's focus into a page that takes the place of another one without being a new screen. `part` is given when
 * that is only a part of the screen.
 */
export const enterPage = (_part?: ScrollView | null) => {};

/** For a card that comes up by itself: on a tablet, nothing may have the focus by then, and the card would not be read out. */
export const beginsByItself = (_card: View | null) => {};

/** Puts the caret behind the text with which a field is drawn. On a phone it stands there by itself. */
export const beginAtEnd = (_field: TextInput | null) => {};

/** Shows the text of a field from its start, with the caret behind its first letters. */
export const beginBehind = (field: TextInput, letters: number) => field.setSelection(letters, letters);

/**
 * Properties of a composer's field. Whoever types beside all fields, with a keyboard beside the screen, types there, where they
 * have left off. If `begins` is set, they are there as soon as the page has opened.
 */
export const takesTyping = (_begins?: boolean): TextInputProps => ({});

/** Notes what has the keyboard's focus, and gives the function that gives it back there. */
export const noteFocus = () => () => {};

/**
 * Properties for the stack of screens, which give the keyboard's focus back to the place where it was. On a phone the system
 * does that itself.
 */
export const returnsFocus: ComponentProps<typeof Stack>['screenListeners'] = undefined;
