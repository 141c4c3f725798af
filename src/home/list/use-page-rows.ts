import { useDeferredValue, useState } from 'react';

import type { HomeGroup } from '@/data/lists/home-group';
import { foldCase } from '@/shell/fold-case';
import { usePrefs } from '@/shell/prefs';
import { useFontScale } from '@/ui/use-large-text';

import { groupRows, matchesPage, pinnedRows } from './list-rows';
import { placeRows } from './place-rows';
import type { HomeFilter } from '../model/home-filter';
import type { BaseRef, HomeModel } from '../model/home-model';
import { visibleGroups } from '../model/visible-groups';

interface PageContent extends Pick<HomeModel, 'pinned' | 'basesById' | 'query'> {
  filter: HomeFilter;
  groups: HomeGroup[];
}

/** The rows of a page, as far as they match what is typed and the user has unfolded their bases. */
export function usePageRows({ filter, groups: all, pinned, basesById, query: typed }: PageContent) {
  const fontScale = useFontScale();
  const collapsedIds = usePrefs((prefs) => prefs.collapsedBaseIds);
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());

  // A long list is drawn a moment later, so that it doesn't hold up typing and scrolling.
  const listed = useDeferredValue(all);
  const query = foldCase(typed.trim());
  const searching = query !== '';
  const showsAll = filter === 'all';
  const matches = matchesPage(filter, query);
  const { groups, pending } = visibleGroups(listed, matches, showsAll && !searching);

  const rows = [
    ...(showsAll ? pinnedRows(pinned.filter(matches), basesById) : []),
    ...groupRows(groups, { collapsed: new Set(collapsedIds), expanded, searching }),
  ];

  return {
    rows: placeRows(rows, fontScale),
    /** All that was read is drawn. */
    isDrawn: listed === all,
    /** More rows may follow. That is also true until the first list is drawn. */
    pending: pending || listed.some(({ loadingMore }) => loadingMore) || (!listed.length && all.length > 0),
    searching,
    /** Shows more than the first few chats of a base. */
    expand: ({ id }: BaseRef) => setExpanded((ids) => new Set(ids).add(id)),
  };
}
