/*
 * Draws the icons and logos of the app next to their names, so that a missing or misdrawn one
 * stands out. The icon and logo sections are built from the registries themselves, so a new entry
 * there turns up without a change here. The sections for weights, loading and the brand mark use
 * hand-picked samples instead. Colours come from the theme, which also decides between the two
 * illustrations.
 */
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { BrandMark } from '@/ui/brand/brand-mark';
import { Icon } from '@/ui/icons/icon';
import { ICONS, type IconName } from '@/ui/icons/icon-names';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { IMPORT_LOGOS } from '@/ui/logos/import-logos';
import { PLATFORM_LOGOS } from '@/ui/logos/platform-logos';
import { PROVIDER_LOGOS } from '@/ui/logos/provider-logos';
import { SIGN_IN_LOGOS } from '@/ui/logos/sign-in-logos';
import { control, fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Object.keys is typed as string[], so the cast brings back the names that Icon accepts. It holds
 * as long as ICONS has no keys beyond IconName.
 */
const names = Object.keys(ICONS) as IconName[];
/**
 * Pairs of a section title and a map from a key to a logo component. The titles double as React
 * keys, and the order written here is the order of the sections.
 */
const logos = Object.entries({
  'Sign-in': SIGN_IN_LOGOS,
  Services: PROVIDER_LOGOS,
  Imports: IMPORT_LOGOS,
  Platforms: PLATFORM_LOGOS,
});

/**
 * Both variants are loaded through require with a literal path, because the Metro bundler has to
 * see the path at build time. A path put together at run time would not be bundled.
 */
const illustrations = {
  light: require('../../assets/images/illustrations/app-builder-light.png'),
  dark: require('../../assets/images/illustrations/app-builder-dark.png'),
};

/**
 * Line of samples that wraps when the width runs out. Centring on the cross axis keeps icons of
 * different sizes on one middle line.
 */
function Row({ children }: { children: ReactNode }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.lg }}>{children}</View>
  );
}

/**
 * Keys have to be unique within each mapped list. The flatMap gives two icons for a name, so the
 * second one gets " bold" added to its key: "check" and "check bold". In the size lists the number
 * is the key, so a size may not occur twice in a list. A logo entry without a component still
 * shows its caption, because both drawings are guarded.
 */
export function IconsPage() {
  const { colors, isDark } = useTheme();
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
      <Section title="Weights and sizes">
        <Row>
          {(['arrowUp', 'check', 'close'] as const).flatMap((name) => [
            <Icon key={name} name={name} />,
            <Icon key={`${name} bold`} name={name} weight="bold" />,
          ])}
          {[control.iconSm, control.icon, 32].map((size) => (
            <Icon key={size} name="gear" size={size} />
          ))}
          <Icon name="search" />
          <Icon name="search" native />
          <Icon name="warning" color={colors.warning} />
        </Row>
      </Section>
      <Section title="Loading">
        <Row>
          <LoadingIndicator color={colors.textSecondary} />
          <LoadingIndicator color={colors.text} size={20} strokeWidth={1.5} />
          <LoadingIndicator color={colors.accent} size={32} strokeWidth={3} />
        </Row>
      </Section>
      <Section title="Brand mark">
        <Row>
          {[15, 24, 56, 120].map((size) => (
            <BrandMark key={size} size={size} color={colors.text} />
          ))}
        </Row>
      </Section>
      <Section title="Illustrations">
        <Image source={illustrations[isDark ? 'dark' : 'light']} style={{ width: 220, height: 220 }} />
      </Section>
      {logos.map(([title, map]) => (
        <Section key={title} title={title}>
          <Row>
            {Object.entries(map).map(([key, Logo]) => (
              <View key={key} style={{ alignItems: 'center', gap: spacing.sm }}>
                {Logo && <Logo size={72} color={colors.text} />}
                {Logo && <Logo size={20} color={colors.text} />}
                <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{key}</Text>
              </View>
            ))}
          </Row>
        </Section>
      ))}
    </GalleryPage>
  );
}
