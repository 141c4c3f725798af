import { Text, View } from 'react-native';

import { Icon } from '@/ui/icon';
import { ICONS, type IconName } from '@/ui/icon-names';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const names = Object.keys(ICONS) as IconName[];

export function IconsPage() {
  const { colors } = useTheme();
  return (
    <GalleryPage>
      <Section title="Icons">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.lg }}>
          {names.map((name) => (
            <View key={name} style={{ width: 108, alignItems: 'center', gap: spacing.xs }}>
              <Icon name={name} />
              <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{name}</Text>
            </View>
          ))}
        </View>
      </Section>
    </GalleryPage>
  );
}
