import { useEffect, useLayoutEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl, type ScrollView, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { putsKeyboardAway } from '@/device/keyboard/keyboard';
import { useScrollHold } from '@/device/scrolling/scroll-hold';
import { usePrefs } from '@/shell/prefs';
import { useLayoutClass } from '@/ui/layout';
import { useNewRows } from '@/ui/lists/row-motion';
import { spacing, useTheme } from '@/ui/theme';
import { useStableHandler } from '@/ui/use-stable-handler';

import type { MorePageRow } from './list-rows';
import { type PageHost, PageHostContext } from './page-host';
import { PagePlaceholder } from './page-placeholder';
import type { PlacedRow } from './place-rows';
import { AT_START, RowScroll, type ScrollPlace } from './row-scroll';
import { usePageRows } from './use-page-rows';
import { RowDragLayer } from '../drag/row-drag-layer';
import { useDrag } from '../drag/use-drag';
import type { HomeFilter } from '../model/home-filter';
import type { HomeModel } from '../model/home-model';
import type { ScrollPressGuard } from '../scroll-press-guard';
import { SearchRecommendationContent } from '../search/search-recommendation-content';
import { useSearchRecommendations } from '../search/use-search-recommendations';
import { useScrollReports } from '../use-press-guard';

/** How close to its end a page asks for more. */
const NEAR_END_DISTANCE = 480;

/** How much of a page is covered by the bars above and below it. */
export interface PageInsets {
  top: number;
  bottom: number;
  indicator: { top: number; bottom: number };
}

interface ChatListProps {
  model: HomeModel;
  filter: HomeFilter;
  /** The page is the one on screen. */
  active: boolean;
  insets: PageInsets;
  pressGuard: ScrollPressGuard;
}

const NO_ROWS: PlacedRow[] = [];

/** One page of the home: the chats, the apps or the routine runs of a space, by base. */
export function ChatList({ model, filter, active, insets, pressGuard }: ChatListProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const place = useRef(AT_START);
  const toggleCollapsed = usePrefs((prefs) => prefs.toggleBaseCollapsed);
  const { pinned, basesById, query, search, recentSpaceId, isUnread, statusOf } = model;
  const { openChat, openMenu, openTree, prefetchChat } = model;

  const showsAll = filter === 'all';
  const { groups, isLoading, error } = showsAll ? model : model[filter];
  const page = usePageRows({ filter, groups, pinned, basesById, query });
  const { searching } = page;
  // While nothing has been typed into an open search, it suggests chats.
  const recommends = search.shown && !searching;
  const recommendations = useSearchRecommendations(recentSpaceId, filter, active && recommends, isUnread);
  const rows = recommends ? NO_ROWS : page.rows;
  // Each of these lists begins at its top, so each is a component of its own.
  const listKey = recommends ? 'recommended' : searching ? 'found' : 'all';
  const scrollReports = useScrollReports(pressGuard, filter, listKey);
  const scroll = useRef<ScrollView>(null);
  /** How far the suggestions are scrolled. They stand there again when a typed text is deleted. */
  const suggestedAt = useRef(0);
  useLayoutEffect(() => {
    if (!search.shown) suggestedAt.current = 0;
    else if (recommends) scroll.current?.scrollTo({ y: suggestedAt.current, animated: false });
  }, [search.shown, recommends]);

  const topPadding = insets.top + spacing.sm;
  const moves = showsAll && !searching;
  const { grip, heldKey, isHeld, shift } = useDrag({ rows: moves ? rows : NO_ROWS, place, topPadding, model });
  const isDragging = useStore(grip.store, isHeld);
  const frame = useScrollHold(isHeld);
  const isNew = useNewRows(rows);
  const glides = !useReducedMotion() && moves;
  const marksOpenChat = useLayoutClass() === 'regular';

  const host: PageHost = {
    t,
    colors,
    filter,
    statusOf,
    guarded: (action) => (event) => {
      if (pressGuard.canPress(event.nativeEvent)) action();
    },
    moves,
    shift,
    marksOpenChat,
    glides,
    isNew,
    toggleBase: searching ? undefined : ({ id }) => toggleCollapsed(id),
    showMore: useStableHandler((row: MorePageRow) => {
      page.expand(row.base);
      if (row.kind === 'failed' || !row.isLoaded) model.loadMoreChats(row.base);
    }),
    openChat,
    openMenu,
    openTree,
    prefetchChat,
  };

  const askForMore = useStableHandler(() => {
    const { offset, height, contentHeight } = place.current;
    if (!height || !contentHeight || offset + height < contentHeight - NEAR_END_DISTANCE) return;
    if (recommends) recommendations.loadMore();
    else model.nearEnd[filter]?.();
  });
  const mayGrow = recommends ? recommendations.hasMore : !error && model.nearEnd[filter] !== undefined;
  // Nobody can scroll a page to its end that doesn't fill the screen, so it asks for more by itself. It has to ask
  // after each answer, since that may have added nothing to be seen, but not before the rows of that answer are drawn.
  useEffect(() => {
    if (mayGrow && page.isDrawn) askForMore();
  });

  const onPlaceChange = useStableHandler((next: ScrollPlace) => {
    if (active && next.offset !== place.current.offset) search.trackScroll(next.offset);
    place.current = next;
    if (recommends) suggestedAt.current = next.offset;
    askForMore();
  });

  const isPending = model.isLoading || isLoading || page.pending || mayGrow;
  const listsBases = rows.some(({ kind }) => kind === 'base');
  return (
    <PageHostContext value={host}>
      <View ref={frame} style={{ flex: 1 }}>
        <RowScroll
          key={listKey}
          ref={scroll}
          rows={rows}
          topPadding={topPadding}
          grip={moves ? grip : undefined}
          // While the row glides to its new place it's drawn over the list, and not in its old place.
          held={{ key: heldKey, opacity: isDragging ? 0.3 : 0 }}
          onPlaceChange={onPlaceChange}
          {...putsKeyboardAway}
          // When the keyboard closes, an empty search closes as soon as the page is scrolled, and its suggestions with
          // it.
          keyboardDismissMode={recommends ? 'none' : 'on-drag'}
          {...scrollReports}
          scrollEnabled={!isDragging}
          refreshControl={
            <RefreshControl
              refreshing={model.refreshingFilter === filter}
              onRefresh={() => void model.onRefresh()}
              progressViewOffset={insets.top}
              colors={[colors.muted]}
            />
          }
          scrollIndicatorInsets={insets.indicator}
          contentContainerStyle={{ paddingTop: topPadding, paddingBottom: insets.bottom + spacing.lg }}
        >
          {recommends ? (
            <SearchRecommendationContent recommendations={recommendations} actions={model} pressGuard={pressGuard} />
          ) : (
            // Stays, so that a screen reader hears when a search finds nothing.
            <View collapsable={false} aria-live={searching ? 'polite' : 'off'}>
              {!listsBases && (
                <PagePlaceholder {...{ model, filter, searching }} pending={isPending} belowRows={rows.length > 0} />
              )}
            </View>
          )}
        </RowScroll>
        <RowDragLayer grip={grip} />
      </View>
    </PageHostContext>
  );
}
