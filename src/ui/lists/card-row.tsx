import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OnCardContext } from '../on-card';
import { radius, spacing, useTheme } from '../theme';

interface CardRowProps {
  children: ReactNode;
  first: boolean;
  last: boolean;
}

/** A row of a long list that scrolls by itself and yet looks like a `ListGroup`. */
export function CardRow({ children, first, last }: CardRowProps) {
  const { colors } = useTheme();
  const top = first ? radius.lg : 0;
  const bottom = last ? radius.lg : 0;
  return (
    <View
      style={{
        overflow: 'hidden',
        backgroundColor: colors.card,
        borderTopLeftRadius: top,
        borderTopRightRadius: top,
        borderBottomLeftRadius: bottom,
        borderBottomRightRadius: bottom,
      }}
    >
      {!first && <View style={[styles.separator, { backgroundColor: colors.border }]} />}
      <OnCardContext value>{children}</OnCardContext>
    </View>
  );
}

const styles = StyleSheet.create({ separator: { height: StyleSheet.hairlineWidth, marginLeft: spacing.lg } });
