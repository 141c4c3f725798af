import { Text, type TextProps } from 'react-native';

interface NameLineProps extends Omit<TextProps, 'children' | 'numberOfLines' | 'ellipsizeMode'> {
  children?: string;
}

/** The name of a file in one line. Its end says what kind of file it is, and is never cut off. */
export const NameLine = (props: NameLineProps) => <Text {...props} numberOfLines={1} ellipsizeMode="middle" />;
