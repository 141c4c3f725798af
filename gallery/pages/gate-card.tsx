import { useState } from 'react';
import { Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { CardSwitch } from '@/ui/card-switch';
import { GateCard } from '@/ui/gate-card';
import { ListRow } from '@/ui/list-row';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

const quarters = Array.from(
  { length: 24 },
  (_, index) => `Quarter ${4 - (index % 4)}, ${2026 - Math.floor(index / 4)}`,
);
const KEYBOARD = 340;

/** The card in the composer's place, with a stand-in for the keyboard under it. */
export function GateCardPage() {
  const { colors } = useTheme();
  const [answers, setAnswers] = useState<string[]>();
  const [keyboard, setKeyboard] = useState(false);
  return (
    <View style={{ flex: 1, backgroundColor: colors.background }}>
      <View style={{ flex: 1, minHeight: 0, padding: spacing.lg, gap: spacing.md }}>
        <Button variant="secondary" title="Ask a short question" onPress={() => setAnswers(quarters.slice(0, 3))} />
        <Button variant="secondary" title="Ask a long question" onPress={() => setAnswers(quarters)} />
        <Button variant="secondary" title="Take the keyboard's room" onPress={() => setKeyboard(!keyboard)} />
      </View>
      <CardSwitch
        id={answers ? `question ${answers.length}` : 'composer'}
        direction="up"
        sheet={answers !== undefined}
        style={{ flexShrink: 1 }}
      >
        {answers ? (
          <GateCard
            header={
              <Button
                size="sm"
                variant="ghost"
                title="Skip"
                onPress={() => setAnswers(undefined)}
                style={{ alignSelf: 'flex-start', marginLeft: -spacing.md }}
              />
            }
          >
            <Text role="heading" style={{ color: colors.text, fontSize: fontSize.title, fontWeight: '600' }}>
              Which quarter should the report cover?
            </Text>
            <View style={{ marginHorizontal: -spacing.lg }}>
              {answers.map((answer) => (
                <ListRow key={answer} title={answer} onPress={() => setAnswers(undefined)} />
              ))}
            </View>
          </GateCard>
        ) : (
          <View
            style={{
              margin: spacing.lg,
              padding: spacing.lg,
              borderRadius: radius.xl,
              backgroundColor: colors.surface,
            }}
          >
            <Text style={{ color: colors.textSecondary, fontSize: fontSize.body }}>Here the composer stands.</Text>
          </View>
        )}
      </CardSwitch>
      {keyboard && <View style={{ height: KEYBOARD, backgroundColor: colors.surfaceRaised }} />}
    </View>
  );
}
