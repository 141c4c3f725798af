import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

/** A scrolling page on the theme's canvas. */
export function GalleryPage({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <ScrollView
      style={{ backgroundColor: colors.background }}
      contentContainerStyle={{
        padding: spacing.lg,
        gap: spacing.xl,
        width: '100%',
        maxWidth: 960,
        alignSelf: 'center',
      }}
    >
      {children}
    </ScrollView>
  );
}

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={{ gap: spacing.md }}>
      <Text role="heading" style={{ color: colors.text, fontSize: fontSize.sectionTitle, fontWeight: '600' }}>
        {title}
      </Text>
      {children}
    </View>
  );
}
