import type { MouseEvent } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { useMeantPress } from '../double-tap';
import type { PlainLook, WordsLinkProps } from './plain';

// The browser's own elements. Those of the library work out each style and role anew, and listen for touches.
export const PlainView = 'div';
export const PlainWhole = 'div';
export const PlainScroll = 'div';
export const PlainText = 'div';
export const PlainWords = 'span';

const POINTER = { cursor: 'pointer' };

export function WordsLink({ onPress, ...props }: Omit<WordsLinkProps, 'style' | 'role'>) {
  const { ifMeant } = useMeantPress();
  const press = (event: MouseEvent) => {
    event.stopPropagation();
    onPress();
  };
  return <span {...props} role="link" tabIndex={0} style={POINTER} onClick={ifMeant(press)} />;
}

const reset = { margin: 0, padding: 0, borderWidth: 0, borderStyle: 'solid', boxSizing: 'border-box' } as const;

const bases = StyleSheet.create({
  box: {
    ...reset,
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    minWidth: 0,
    minHeight: 0,
  },
  scroll: { overflowX: 'auto', overflowY: 'hidden' } as ViewStyle,
  cut: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis' } as TextStyle,
  lines: { display: '-webkit-box', overflow: 'clip', WebkitBoxOrient: 'vertical' } as object as TextStyle,
  line: { whiteSpace: 'nowrap', wordWrap: 'normal' } as TextStyle,
  /** Words with a direction of their own, which the text around them does not turn. */
  apart: { unicodeBidi: 'isolate' } as TextStyle,
  text: { ...reset, fontFamily: 'System', whiteSpace: 'pre-wrap', wordWrap: 'break-word' } as TextStyle,
});

/** Turns a style into classes of the page. With a style of its own, each element would take as long as a `View`. */
function lookOf(...styles: StyleProp<ViewStyle | TextStyle>[]) {
  const { style } = StyleSheet.create({ style: StyleSheet.flatten(styles) });
  return unstable_createElement('div', { style }).props as PlainLook;
}

export const boxLook = (style: StyleProp<ViewStyle>) => lookOf(bases.box, style);
export const scrollLook = (style: StyleProp<ViewStyle>) => lookOf(bases.box, bases.scroll, style);
export const textLook = (style: StyleProp<TextStyle>) => ({ ...lookOf(bases.text, style), dir: 'auto' });
export const lineLook = (style: StyleProp<TextStyle>, lines = 1) =>
  textLook([bases.cut, lines === 1 ? bases.line : [bases.lines, { WebkitLineClamp: lines } as TextStyle], style]);
export const headingLook = (style: StyleProp<TextStyle>, level: number) => ({
  ...textLook(style),
  role: 'heading',
  'aria-level': level,
});
/** Nothing to do in a browser, which aligns a text by its first letters. */
export const fromRight = (look: PlainLook) => look;
export const selectable = (look: PlainLook) => look;
export const wordsLook = (style: StyleProp<TextStyle>) =>
  lookOf(style, StyleSheet.flatten(style).writingDirection && bases.apart);
