/*
 * Lists links to the other chrome pages and filters them by a search field in the bottom bar. The
 * field reports its text, which narrows the list, and its focus, which fades the side controls of
 * the top bar. Both kinds of state live in the page, so the top bar and the field never talk to
 * each other directly.
 */
import { type Href, useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSharedValue, withTiming } from 'react-native-reanimated';

import { Avatar } from '@/ui/avatar';
import { BaseIcon } from '@/ui/base-icon';
import { ChromeBottom } from '@/ui/chrome/chrome-bottom';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { ChromeTop } from '@/ui/chrome/chrome-top';
import { IconButton } from '@/ui/icons/icon-button';
import { ListRow } from '@/ui/lists/list-row';
import { CHROME_TRANSITION } from '@/ui/motion';
import { spacing } from '@/ui/theme';

import { SearchField } from './search-field';

/**
 * `path` is the last part of a route under /chrome/. The route is cast to `Href`, so the compiler
 * will not notice a path that does not exist. One entry leaves out its icon, and its row passes
 * undefined on.
 */
const entries = [
  { title: 'Quarterly planning', subtitle: 'A chat with a growing bottom bar', icon: '📈', path: 'chat' },
  { title: 'Office inventory', subtitle: 'An app that switches its layout and its bars', icon: '📦', path: 'app' },
  { title: 'What is new', subtitle: 'A page without bars', icon: '🎉', path: 'news' },
  { title: 'Supplier contacts', subtitle: 'Operations', path: 'chat' },
  { title: 'Onboarding checklist for new colleagues in Berlin', subtitle: 'People', icon: '🧭', path: 'chat' },
];
/**
 * Eight copies of five entries give 40 rows. Titles and paths repeat and cannot serve as keys,
 * which is why the rows are keyed by index.
 */
const list = Array.from({ length: 8 }, () => entries).flat();

/** A list with controls that disappear while the search is open. */
export function ChromeHomePage() {
  const router = useRouter();
  const insets = useChromeInsets();
  const [query, setQuery] = useState('');
  const [hidden, setHidden] = useState(false);
  const progress = useSharedValue(0);

  // Runs with true when the field gains focus and with false when it loses it. `hidden` flips at
  // once while `progress` moves to 1 or 0 over the transition, so set both together. The query is
  // left as it is.
  const search = (open: boolean) => {
    setHidden(open);
    progress.set(withTiming(open ? 1 : 0, CHROME_TRANSITION));
  };
  // Compares titles only, without regard to case or outer blanks: ' OFFICE ' finds the eight
  // 'Office inventory' rows. An empty query is part of any title and keeps all 40.
  const found = list.filter(({ title }) => title.toLowerCase().includes(query.trim().toLowerCase()));
  return (
    <ChromePage>
      <ChromeTop
        brand
        sideTransition={{ hidden, progress, mode: 'fade' }}
        left={<IconButton name="back" accessibilityLabel="Back" onPress={() => router.back()} />}
        right={
          <>
            <IconButton name="bell" accessibilityLabel="Notifications" badge={3} />
            <Avatar name="Ada Lovelace" size={36} />
          </>
        }
      />
      <ScrollView
        contentContainerStyle={{ paddingTop: insets.top, paddingBottom: insets.bottom }}
        scrollIndicatorInsets={insets.indicator}
      >
        <View style={{ paddingVertical: spacing.sm }}>
          {found.map(({ title, subtitle, icon, path }, index) => (
            <ListRow
              key={index}
              title={title}
              subtitle={subtitle}
              leading={<BaseIcon icon={icon} />}
              onPress={() => router.push(`/chrome/${path}` as Href)}
            />
          ))}
        </View>
      </ScrollView>
      <ChromeBottom>
        <SearchField value={query} onChange={setQuery} onActive={search} />
      </ChromeBottom>
    </ChromePage>
  );
}
