import type { KeyboardEvent, MouseEvent } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { useMeantPress } from '../double-tap';
import type { PlainLook, WordsLinkProps } from './plain';

// A browser has these elements itself. The library's own work out each style and role anew, and are ready for touches.
export const PlainView = 'div';
export const PlainText = 'div';
export const PlainWords = 'span';

const POINTER = { cursor: 'pointer' };

export function WordsLink({ onPress, ...props }: Omit<WordsLinkProps, 'style' | 'role'>) {
  const { ifMeant } = useMeantPress();
  const press = (event: MouseEvent | KeyboardEvent) => {
    event.stopPropagation();
    onPress();
  };
  return (
    <span
      {...props}
      role="link"
      tabIndex={0}
      style={POINTER}
      onClick={ifMeant<MouseEvent>(press)}
      onKeyDown={(event) => event.key === 'Enter' && press(event)}
    />
  );
}

const reset = { margin: 0, padding: 0, borderWidth: 0, borderStyle: 'solid', boxSizing: 'border-box' } as const;

const bases = StyleSheet.create({
  box: { ...reset, display: 'flex', flexDirection: 'column', flexShrink: 0, minWidth: 0, minHeight: 0 },
  text: { ...reset, fontFamily: 'System', whiteSpace: 'pre-wrap', wordWrap: 'break-word' } as TextStyle,
});

const lookOf = (...style: StyleProp<ViewStyle | TextStyle>[]) =>
  unstable_createElement('div', { style }).props as PlainLook;

export const boxLook = (style: StyleProp<ViewStyle>) => lookOf(bases.box, style);
export const textLook = (style: StyleProp<TextStyle>) => ({ ...lookOf(bases.text, style), dir: 'auto' });
export const headingLook = (style: StyleProp<TextStyle>, level: number) => ({
  ...textLook(style),
  role: 'heading',
  'aria-level': level,
});
/** A browser goes by the text itself. */
export const fromRight = (look: PlainLook) => look;
export const wordsLook = (style: StyleProp<TextStyle>) => lookOf(style);
