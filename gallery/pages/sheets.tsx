import { useState } from 'react';
import { Pressable, ScrollView, Text } from 'react-native';

import { Sheet, useAfterSheetClosed } from '@/ui/sheet';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

function Row({ title, onPress }: { title: string; onPress?: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={{ padding: spacing.lg }}>
      <Text style={{ color: colors.text, fontSize: fontSize.body }}>{title}</Text>
    </Pressable>
  );
}

export function SheetsPage() {
  const [open, setOpen] = useState<string>();
  const close = () => setOpen(undefined);
  const { runAfterClose, onClosed } = useAfterSheetClosed(close);
  return (
    <GalleryPage>
      <Section title="Sheets">
        {['Menu', 'Long list', 'Busy'].map((name) => (
          <Row key={name} title={name} onPress={() => setOpen(name)} />
        ))}
      </Section>
      <Sheet visible={open === 'Menu'} title="Quarterly planning" onClose={close} onClosed={onClosed}>
        <Row title="Rename" onPress={() => runAfterClose(() => setOpen('Long list'))} />
        <Row title="Archive" onPress={close} />
        <Row title="Delete" onPress={close} />
      </Sheet>
      <Sheet visible={open === 'Long list'} title="Choose a base" onClose={close} onBack={close}>
        <ScrollView>
          {Array.from({ length: 40 }, (_, index) => (
            <Row key={index} title={`Base ${index + 1}`} onPress={close} />
          ))}
        </ScrollView>
      </Sheet>
      <Sheet visible={open === 'Busy'} title="Publishing" dismissible={false} onClose={close}>
        <Row title="Stop" onPress={close} />
      </Sheet>
    </GalleryPage>
  );
}
