import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

/** A browser lets the user mark any text where it stands. */
export const SelectionArea = ({ children }: { children: ReactNode }) => children;

export const SelectableText = ({ text: _text, ...view }: ViewProps & { text: string }) => <View {...view} />;
