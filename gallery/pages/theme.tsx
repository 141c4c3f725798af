import { Text, View } from 'react-native';

import { readTogether } from '@/device/reading-order';
import { usePrefs } from '@/shell/prefs';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { control, feedbackColors, fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

function Swatch({ name, color }: { name: string; color: string }) {
  const { colors } = useTheme();
  return (
    <View style={{ ...readTogether, width: 148, gap: spacing.xs }}>
      <View
        style={{
          height: 56,
          borderRadius: radius.md,
          borderWidth: 1,
          borderColor: colors.border,
          backgroundColor: color,
        }}
      />
      <Text style={{ color: colors.text, fontSize: fontSize.small }}>{name}</Text>
      <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{color}</Text>
    </View>
  );
}

function Swatches({ colors }: { colors: Record<string, string> }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg }}>
      {Object.entries(colors).map(([name, color]) => (
        <Swatch key={name} name={name} color={color} />
      ))}
    </View>
  );
}

/** Shows each step of a scale as a bar of that length. */
function Scale({ steps }: { steps: Record<string, number> }) {
  const { colors } = useTheme();
  return Object.entries(steps).map(([name, length]) => (
    <View key={name} style={{ flexDirection: 'row', alignItems: 'center', gap: spacing.md }}>
      <Text style={{ width: 96, color: colors.text, fontSize: fontSize.small }}>{name}</Text>
      <View style={{ width: length, height: spacing.md, backgroundColor: colors.accent }} />
      <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{length}</Text>
    </View>
  ));
}

const appearances = [
  { value: 'system', label: 'System' },
  { value: 'light', label: 'Light' },
  { value: 'dark', label: 'Dark' },
] as const;

export function ThemePage() {
  const { colors } = useTheme();
  const { appearance, setAppearance } = usePrefs();
  return (
    <GalleryPage>
      <Section title="Appearance">
        <SegmentedControl options={[...appearances]} value={appearance} onChange={setAppearance} />
      </Section>
      <Section title="Colours">
        <Swatches colors={colors} />
      </Section>
      <Section title="Feedback cards">
        <Swatches colors={feedbackColors} />
      </Section>
      <Section title="Type">
        {Object.entries(fontSize).map(([name, size]) => (
          <Text key={name} style={{ color: colors.text, fontSize: size }}>
            {name} {size}: 12 invoices are waiting for approval
          </Text>
        ))}
      </Section>
      <Section title="Spacing">
        <Scale steps={spacing} />
      </Section>
      <Section title="Controls">
        <Scale steps={control} />
      </Section>
      <Section title="Corners">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg }}>
          {Object.entries(radius).map(([name, size]) => (
            <View
              key={name}
              style={{
                width: 88,
                height: 56,
                borderRadius: size,
                alignItems: 'center',
                justifyContent: 'center',
                backgroundColor: colors.surfaceRaised,
              }}
            >
              <Text style={{ color: colors.text, fontSize: fontSize.small }}>
                {name} {size}
              </Text>
            </View>
          ))}
        </View>
      </Section>
    </GalleryPage>
  );
}
