import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

import { usePrefs } from '@/shell/prefs';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { fontSize } from '@/ui/theme';

import { FILTERS, type HomeFilter } from './home-filter';

/** The control that chooses a page of the home, and the pager with these pages: each follows the other. */
export function useHomePager(pageWidth: number, pillWidth: number) {
  const { t } = useTranslation();
  // The stored one may be of a later version, with pages that this one does not have.
  const filter = usePrefs(({ homeFilter }) => (FILTERS.includes(homeFilter) ? homeFilter : FILTERS[0]));
  const setFilter = usePrefs((prefs) => prefs.setHomeFilter);
  const pagerRef = useRef<ScrollView>(null);
  const isOpen = useRef(false);

  const scrollTo = (page: HomeFilter, animated: boolean) =>
    pagerRef.current?.scrollTo({ x: FILTERS.indexOf(page) * pageWidth, animated });

  const followWidth = useEffectEvent(() => {
    if (isOpen.current) scrollTo(filter, false);
  });
  useEffect(() => followWidth(), [pageWidth]);

  return {
    filter,
    pagerRef,
    filterPill: (
      <SegmentedControl
        options={FILTERS.map((value) => ({ value, label: t(`home.filter.${value}`) }))}
        value={filter}
        size="sm"
        labelSize={fontSize.small}
        surface="solid"
        expandedWidth={pillWidth}
        onChange={(chosen) => {
          setFilter(chosen);
          scrollTo(chosen, true);
        }}
      />
    ),
    openPager: ({ nativeEvent }: LayoutChangeEvent) => {
      // Beneath the page that a link has opened, a browser gives it no room yet, and nothing scrolls.
      if (!nativeEvent.layout.width) return;
      if (!isOpen.current && filter !== FILTERS[0]) scrollTo(filter, false);
      isOpen.current = true;
    },
    handlePageSettled: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const settled: HomeFilter | undefined = FILTERS[Math.round(nativeEvent.contentOffset.x / pageWidth)];
      if (settled && settled !== filter) setFilter(settled);
    },
  };
}
