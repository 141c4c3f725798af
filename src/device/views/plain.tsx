import type { ComponentType, ReactNode } from 'react';
import { ScrollView, type StyleProp, Text, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native';

import { TextLink } from './pressable';

/** A style in the form that the platform takes. It is made once for all views that look alike. */
export interface PlainLook {
  style?: StyleProp<ViewStyle | TextStyle>;
  role?: 'heading' | 'list' | 'listitem' | 'table' | 'row' | 'columnheader' | 'cell';
}

interface PlainProps extends Omit<PlainLook, 'role'> {
  role?: PlainLook['role'] | 'group' | 'checkbox';
  'aria-checked'?: boolean;
  'aria-disabled'?: boolean;
  'aria-label'?: string;
  'aria-hidden'?: boolean;
  children?: ReactNode;
}

/**
 * A view that only shows something and can't be pressed. It costs less, for what a long chat has in great number: `<PlainView
 * {...boxLook(style)} />`.
 */
export const PlainView = View as ComponentType<PlainProps>;

/** A view whose content scrolls sideways: `<PlainScroll {...scrollLook(style)} />`. */
export const PlainScroll = ScrollView as ComponentType<PlainProps>;

/** A view that a screen reader reads out as a whole. */
export const PlainWhole = (props: PlainProps) => <View accessible {...(props as ViewProps)} />;

/** A text that can't be pressed. `PlainWords` and `WordsLink` may stand in it. */
export const PlainText = Text as ComponentType<PlainProps>;

/** Words within a text that look different. */
export const PlainWords = Text as ComponentType<PlainProps>;

export interface WordsLinkProps extends PlainLook {
  onPress: () => void;
  children: ReactNode;
}

/** Words within a text that can be pressed. */
export const WordsLink = TextLink as ComponentType<WordsLinkProps>;

const SELECTABLE = { selectable: true };
const SIDEWAYS = { horizontal: true, nestedScrollEnabled: true, directionalLockEnabled: true, bounces: false };

export const boxLook = (style: StyleProp<ViewStyle>): PlainLook => ({ style });
export const scrollLook = (style: StyleProp<ViewStyle>): PlainLook => ({ style, ...SIDEWAYS });
export const textLook = (style: StyleProp<TextStyle>): PlainLook => ({ style });
/** For a text in Arabic or Hebrew. The phone lets it begin where texts of other scripts do. */
export const fromRight = ({ style, ...look }: PlainLook): PlainLook => ({
  ...look,
  style: [{ textAlign: 'right' }, style],
});
/** For a text of which the user can select a part. In a browser that is so for any text. */
export const selectable = (look: PlainLook): PlainLook => ({ ...look, ...SELECTABLE });
export const wordsLook = (style: StyleProp<TextStyle>): PlainLook => ({ style });
/** For a text that is cut to so many lines. */
export const lineLook = (style: StyleProp<TextStyle>, numberOfLines = 1): PlainLook => {
  const lines = { numberOfLines };
  return { style, ...lines };
};
export const headingLook = (style: StyleProp<TextStyle>, _level: number): PlainLook => ({ style, role: 'heading' });
