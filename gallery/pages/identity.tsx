/*
 * Shows how people, bases, titles and dates are presented, in the usual case and at the edges: no
 * name, no icon, long texts, other scripts. The page is static. Its buttons share a handler that
 * does nothing, and the picture of the avatar is built in code, so no network is needed. Dates are
 * computed back from the moment at which the module was loaded.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Avatar } from '@/ui/avatar';
import { BaseIcon } from '@/ui/base-icon';
import { formatDateTime } from '@/ui/format-date-time';
import { Header } from '@/ui/header';
import { IconButton } from '@/ui/icons/icon-button';
import { IconCluster } from '@/ui/icons/icon-cluster';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { radius, spacing, useTheme } from '@/ui/theme';
import { TitlePill } from '@/ui/title-pill';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Shared handler for samples whose press has no effect. It is still passed, since a component can
 * look different with a handler than without one, as the title pills let you compare.
 */
const nothing = () => {};

/**
 * Picture for an avatar as a data URI. The SVG has to be encoded: a raw # in its colours would
 * start the fragment of the URI and cut the picture off there.
 */
const portrait = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
    <rect width="40" height="40" fill="#f5a623"/><circle cx="20" cy="16" r="7" fill="#fff"/>
    <circle cx="20" cy="40" r="14" fill="#fff"/>
  </svg>`,
)}`;

/**
 * Wrapping line with centred samples, so that avatars of 20 and 56 points share a middle line.
 */
function Row({ children }: { children: ReactNode }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.lg }}>{children}</View>
  );
}

/** A frame around a header. The header fills the width of the frame. */
function Frame({ children }: { children: ReactNode }) {
  // Clipping the overflow keeps the corners of the header inside the rounded border.
  const { colors } = useTheme();
  return (
    <View style={{ borderRadius: radius.md, borderWidth: 1, borderColor: colors.border, overflow: 'hidden' }}>
      {children}
    </View>
  );
}

/**
 * One day in milliseconds, 86,400,000, the unit that Date.now counts in.
 */
const DAY_MS = 24 * 60 * 60 * 1000;
/**
 * Read once, so the three rows are measured from the same moment and do not move when the page
 * renders again.
 */
const now = Date.now();
/**
 * Ages in milliseconds, keyed by the title of the row. 400 days are more than even a leap year, so
 * the last moment falls in an earlier calendar year on whatever day the gallery is opened.
 */
const moments = { 'A moment ago': 0, 'Three days ago': 3 * DAY_MS, 'Last year': 400 * DAY_MS };

/**
 * Subtracts each age from the common moment and formats the result. The locale is fixed to
 * English, so the rows do not depend on the language of the device. The titles are unique and
 * serve as keys.
 */
function Dates() {
  return (
    <View>
      {Object.entries(moments).map(([title, age]) => (
        <ListRow key={title} title={title} trailing={<ListValue text={formatDateTime(now - age, 'en')} />} />
      ))}
    </View>
  );
}

/**
 * The avatars pair the same name with and without a picture, once in lower case with leading
 * blanks, followed by a ligature, Japanese, an emoji and no data at all. Headers get
 * safeTop={false} because they sit inside a frame in the middle of the page, not at the top edge
 * of the screen.
 */
export function IdentityPage() {
  // An element is just a description, so the same one can be placed in both headers; React mounts
  // a separate button for each place.
  const back = <IconButton name="back" accessibilityLabel="Back" onPress={nothing} />;
  const more = <IconButton name="ellipsis" accessibilityLabel="More" onPress={nothing} />;
  return (
    <GalleryPage>
      <Section title="Avatars">
        <Row>
          <Avatar name="Ada Lovelace" uri={portrait} size={56} />
          <Avatar name="  ada lovelace" size={56} />
          <Avatar name="Œuvre" size={44} />
          <Avatar name="山田 花子" />
          <Avatar emoji="🦊" />
          <Avatar />
          <Avatar name="Ben" size={20} />
        </Row>
      </Section>
      <Section title="Bases">
        <Row>
          <BaseIcon icon="📦" />
          <BaseIcon icon="📦" size={16} containerSize={24} />
          <BaseIcon />
          <BaseIcon size={32} />
        </Row>
      </Section>
      <Section title="Titles">
        <Row>
          <TitlePill title="Settings" />
          <TitlePill title="Quarterly planning" subtitle="Sales" icon="📈" onPress={nothing} />
          <TitlePill title="Office inventory" suffix="v12" onPress={nothing} />
          <TitlePill title="Onboarding checklist for new colleagues in Berlin, Lisbon and Tokyo" suffix="v3" />
        </Row>
      </Section>
      <Section title="Clusters">
        <Row>
          <IconCluster
            items={[
              { name: 'search', accessibilityLabel: 'Search', onPress: nothing },
              { name: 'bell', accessibilityLabel: 'Notifications', onPress: nothing, badge: 3 },
              { name: 'share', accessibilityLabel: 'Share', onPress: nothing, disabled: true },
            ]}
          />
        </Row>
      </Section>
      <Section title="Headers">
        <Frame>
          <Header title="Preview" safeTop={false} left={back} />
        </Frame>
        <Frame>
          <Header
            title="Quarterly planning with the whole sales team"
            icon="📈"
            subtitle="Sales"
            safeTop={false}
            border
            left={back}
            right={more}
            onTitlePress={nothing}
          />
        </Frame>
      </Section>
      <Section title="Dates">
        <Dates />
      </Section>
    </GalleryPage>
  );
}
