import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { exampleKeys, ROUTINE_EXAMPLES } from '@/new-chat/starters/routine-examples';
import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

/** Invites the user to set up a first routine. */
export function RoutineExamples({ onPick }: { onPick: (prompt: string) => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={{ gap: spacing.md }}>
      {ROUTINE_EXAMPLES.map(({ id, emoji }) => {
        const { title, subtitle, prompt } = exampleKeys(id);
        return (
          <Pressable
            key={id}
            role="button"
            aria-label={t(title)}
            onPress={() => onPick(t(prompt))}
            style={({ pressed }) => [
              styles.card,
              { borderColor: colors.borderStrong, backgroundColor: pressed ? colors.surfaceRaised : 'transparent' },
            ]}
          >
            <View style={styles.head}>
              <Text allowFontScaling={false} style={{ fontSize: fontSize.body }}>
                {emoji}
              </Text>
              <Text numberOfLines={1} style={[styles.title, { color: colors.text }]}>
                {t(title)}
              </Text>
              <Icon name="plus" size={16} color={colors.muted} />
            </View>
            <Text numberOfLines={2} style={{ color: colors.muted, fontSize: fontSize.caption }}>
              {t(subtitle)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.xs,
    padding: spacing.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderRadius: radius.lg,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, fontSize: fontSize.small, fontWeight: '700' },
});
