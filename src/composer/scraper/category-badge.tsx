import { StyleSheet, Text, View } from 'react-native';

import type { IScrapeCatalogCategory } from '@/api/scrape/get-scrape-catalog';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { PLATFORM_LOGOS } from '@/ui/logos/platform-logos';
import { radius, useTheme } from '@/ui/theme';

const ICONS = new Map<string, IconName>([
  ['app-stores', 'phone'],
  ['people-enrichment', 'people'],
  ['finance', 'chart'],
  ['seo-keywords', 'chart'],
  ['web-search', 'search'],
  ['web-content', 'doc'],
  ['news', 'doc'],
  ['ai-search', 'sparkles'],
  ['research', 'lightbulb'],
  ['local-places', 'target'],
]);

/** The logo of a platform, or an icon for a kind of source. */
export function CategoryBadge({ category: { id, label } }: { category: IScrapeCatalogCategory }) {
  const { colors } = useTheme();
  const Logo = PLATFORM_LOGOS[id];
  if (Logo) {
    return (
      <View style={styles.badge}>
        <Logo size={22} color={colors.text} />
      </View>
    );
  }
  const icon = ICONS.get(id);
  if (icon) return <IconBadge name={icon} />;
  return (
    <View aria-hidden style={[styles.badge, { backgroundColor: colors.surfaceRaised }]}>
      <Text allowFontScaling={false} style={[styles.letters, { color: colors.textSecondary }]}>
        {[...label].slice(0, 2).join('').toUpperCase()}
      </Text>
    </View>
  );
}

export function IconBadge({ name }: { name: IconName }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.surfaceRaised }]}>
      <Icon name={name} size={14} color={colors.textSecondary} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { width: 24, height: 24, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  letters: { fontSize: 11, fontWeight: '600' },
});
