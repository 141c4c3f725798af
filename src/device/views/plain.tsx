import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';

import { TextLink } from './pressable';

/** A style as the platform takes it. It is worked out once, for all that look alike. */
export interface PlainLook {
  style?: StyleProp<ViewStyle | TextStyle>;
  role?: 'heading';
}

interface PlainProps extends Omit<PlainLook, 'role'> {
  role?: 'heading' | 'list' | 'listitem' | 'table' | 'row' | 'columnheader' | 'cell';
  'aria-hidden'?: boolean;
  children?: ReactNode;
}

/** A view that only shows, for what is there in great number: `<PlainView {...boxLook(style)} />`. */
export const PlainView = View as ComponentType<PlainProps>;

/** A text that only shows, in which `PlainWords` may stand. */
export const PlainText = Text as ComponentType<PlainProps>;

/** Some words of a text that look different. */
export const PlainWords = Text as ComponentType<PlainProps>;

export interface WordsLinkProps extends PlainLook {
  onPress: () => void;
  children: ReactNode;
}

/** Words that can be pressed. */
export const WordsLink = TextLink as ComponentType<WordsLinkProps>;

export const boxLook = (style: StyleProp<ViewStyle>): PlainLook => ({ style });
export const textLook = (style: StyleProp<TextStyle>): PlainLook => ({ style });
/** For a text in Arabic or Hebrew. The phone lets it begin where texts of other scripts do. */
export const fromRight = ({ style, ...look }: PlainLook): PlainLook => ({
  ...look,
  style: [{ textAlign: 'right' }, style],
});
export const wordsLook = (style: StyleProp<TextStyle>): PlainLook => ({ style });
export const headingLook = (style: StyleProp<TextStyle>, _level: number): PlainLook => ({ style, role: 'heading' });
