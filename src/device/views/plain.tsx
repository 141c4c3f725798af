import type { ComponentType, ReactNode } from 'react';
import { ScrollView, type StyleProp, Text, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native';

import { TextLink } from './pressable';

/** A style as the platform takes it. It is worked out once, for all that look alike. */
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

/** A view that only shows, for what is there in great number: `<PlainView {...boxLook(style)} />`. */
export const PlainView = View as ComponentType<PlainProps>;

/** Moves what is in it sideways: `<PlainScroll {...scrollLook(style)} />`. */
export const PlainScroll = ScrollView as ComponentType<PlainProps>;

/** A view that is read out as one thing. */
export const PlainWhole = (props: PlainProps) => <View accessible {...(props as ViewProps)} />;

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
/** For a text whose parts can be marked where it stands. In a browser any can. */
export const selectable = (look: PlainLook): PlainLook => ({ ...look, ...SELECTABLE });
export const wordsLook = (style: StyleProp<TextStyle>): PlainLook => ({ style });
/** For a text that is cut to so many lines. */
export const lineLook = (style: StyleProp<TextStyle>, numberOfLines = 1): PlainLook => {
  const lines = { numberOfLines };
  return { style, ...lines };
};
export const headingLook = (style: StyleProp<TextStyle>, _level: number): PlainLook => ({ style, role: 'heading' });
