import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { CardSwitch } from '@/ui/card-switch';
import { GateCard } from '@/ui/gate-card';
import { fontSize, spacing, useTheme } from '@/ui/theme';

function Action({ title, onPress }: { title: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={{ minHeight: 44, justifyContent: 'center' }}>
      <Text style={{ color: colors.textSecondary, fontSize: fontSize.small }}>{title}</Text>
    </Pressable>
  );
}

export function GateCardPage() {
  const { colors } = useTheme();
  const [card, setCard] = useState<'none' | 'short' | 'long'>('short');
  return (
    <View style={{ flex: 1, backgroundColor: colors.background, justifyContent: 'flex-end' }}>
      <View style={{ flex: 1, padding: spacing.lg }}>
        <Action title="Short question" onPress={() => setCard('short')} />
        <Action title="Long question" onPress={() => setCard('long')} />
      </View>
      <CardSwitch id={card} direction="up" sheet={card !== 'none'} style={{ flexShrink: 1 }}>
        {card === 'none' ? null : (
          <GateCard header={<Action title="Skip" onPress={() => setCard('none')} />}>
            <Text style={{ color: colors.text, fontSize: fontSize.title, fontWeight: '600' }}>
              Which quarter should the report cover?
            </Text>
            {Array.from({ length: card === 'short' ? 3 : 30 }, (_, index) => (
              <Text key={index} style={{ color: colors.text, fontSize: fontSize.body }}>
                Quarter {(index % 4) + 1}, {2026 - Math.floor(index / 4)}
              </Text>
            ))}
          </GateCard>
        )}
      </CardSwitch>
    </View>
  );
}
