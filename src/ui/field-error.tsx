import { Text, type TextProps } from 'react-native';

import { fontSize, useTheme } from './theme';

/** What is wrong with what was entered. It is read out when it appears. */
export function FieldError({ children, role }: Pick<TextProps, 'children' | 'role'>) {
  const { colors } = useTheme();
  if (!children) return null;
  return (
    <Text role={role} accessibilityLiveRegion="polite" style={{ color: colors.danger, fontSize: fontSize.caption }}>
      {children}
    </Text>
  );
}
