/*
 * Shows a conversation of twelve fixed turns between a top bar and a bottom bar that holds the
 * composer. The scroll view and the bars are siblings inside the page, and the insets hook tells
 * the list how much room to leave at its ends. The composer gets no props, so what is typed there
 * never reaches the list.
 */
import { ScrollView, Text, View } from 'react-native';

import { ChromeBottom } from '@/ui/chrome/chrome-bottom';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { PageTop } from '@/ui/chrome/page-top';
import { IconButton } from '@/ui/icons/icon-button';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { Composer } from './composer';

/**
 * The same reply stands in each turn. Only the month in the question changes, from 1 for turn 0 to
 * 12 for turn 11.
 */
const answer =
  'Revenue is up 12 % on the last quarter. Most of it comes from renewals in the second month, and two large orders ' +
  'moved into the next quarter. I have added both to the table and marked the rows that still need a delivery date.';

export function ChromeChatPage() {
  const { colors } = useTheme();
  // These insets go into the padding of the content, not of the scroll view itself. Text can then
  // scroll through the room of the bars, yet the first and last turn come to rest clear of them.
  const insets = useChromeInsets();
  return (
    <ChromePage style={{ backgroundColor: colors.grouped }}>
      <PageTop
        icon="📈"
        title="Quarterly planning"
        subtitle="Sales"
        onPress={() => {}}
        right={<IconButton name="ellipsis" accessibilityLabel="More" />}
      />
      <ScrollView
        contentContainerStyle={{
          paddingTop: insets.top + spacing.md,
          paddingBottom: insets.bottom + spacing.md,
          paddingHorizontal: spacing.lg,
          gap: spacing.xl,
        }}
        scrollIndicatorInsets={insets.indicator}
      >
        {Array.from({ length: 12 }, (_, turn) => (
          <View key={turn} style={{ gap: spacing.lg }}>
            <Text
              style={{
                alignSelf: 'flex-end',
                padding: spacing.md,
                borderRadius: radius.lg,
                backgroundColor: colors.userBubble,
                color: colors.userBubbleText,
                fontSize: fontSize.body,
              }}
            >
              How did month {turn + 1} go?
            </Text>
            <Text style={{ color: colors.text, fontSize: fontSize.body, lineHeight: 25 }}>{answer}</Text>
          </View>
        ))}
      </ScrollView>
      <ChromeBottom>
        <Composer />
      </ChromeBottom>
    </ChromePage>
  );
}
