import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { OnCardContext } from '../on-card';
import { fontSize, radius, spacing, useTheme } from '../theme';

interface ListGroupProps {
  children?: ReactNode;
  /** Stands below the card. */
  footnote?: string;
  separatorInset?: 'leading' | 'both';
  style?: StyleProp<ViewStyle>;
}

export function ListGroup({ children, footnote, separatorInset = 'leading', style }: ListGroupProps) {
  const { colors } = useTheme();
  const rows = Children.toArray(children);
  if (rows.length === 0) return null;

  const separator = {
    height: StyleSheet.hairlineWidth,
    marginLeft: spacing.lg,
    marginRight: separatorInset === 'both' ? spacing.lg : 0,
    backgroundColor: colors.border,
  };
  return (
    <View style={style}>
      <View style={{ borderRadius: radius.lg, overflow: 'hidden', backgroundColor: colors.card }}>
        <OnCardContext value>
          {rows.map((row, index) => (
            <View key={isValidElement(row) ? row.key : index}>
              {index > 0 && <View style={separator} />}
              {row}
            </View>
          ))}
        </OnCardContext>
      </View>
      {footnote ? (
        <Text
          style={{
            paddingHorizontal: spacing.lg,
            paddingTop: spacing.sm,
            color: colors.muted,
            fontSize: fontSize.caption,
          }}
        >
          {footnote}
        </Text>
      ) : null}
    </View>
  );
}
