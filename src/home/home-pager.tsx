import { memo, useEffect, useEffectEvent } from 'react';
import { ScrollView, View } from 'react-native';

import { outOfReach } from '@/device/out-of-reach';
import { useSettledScroll } from '@/device/scrolling/settled-scroll';
import { useTheme } from '@/ui/theme';
import { useSettled } from '@/ui/use-settled';

import { ChatList, type PageInsets } from './list/chat-list';
import { FILTERS } from './model/home-filter';
import type { HomeModel } from './model/home-model';
import { usePressGuard, useScrollReports } from './use-press-guard';

interface HomePagerProps {
  model: HomeModel;
  /** The width of one page. */
  columnWidth: number;
  insets: PageInsets;
  /** Whether the screen with the pager is the one in front. */
  active?: boolean;
}

function Pages({ model, columnWidth, insets, active = true }: HomePagerProps) {
  const { colors } = useTheme();
  const { pagerRef } = model;
  const { guard, touchReports } = usePressGuard(active);
  const scrollReports = useScrollReports(guard, 'pager');
  // At first only the page on screen is drawn. The others follow a moment later.
  const settled = useSettled();
  const keepPage = useEffectEvent(() => model.keepPage());
  useEffect(() => {
    if (active) keepPage();
  }, [active]);
  const settles = useSettledScroll((event) => {
    guard.endScroll('pager');
    model.handlePageSettled(event);
  });

  return (
    <View style={{ flex: 1 }} {...touchReports}>
      <ScrollView
        ref={pagerRef}
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEnabled={!model.dragLocked}
        onLayout={model.openPager}
        {...scrollReports}
        {...settles}
      >
        {FILTERS.map((filter) => (
          <View
            key={filter}
            {...outOfReach(filter !== model.filter)}
            style={{ width: columnWidth, height: '100%', backgroundColor: colors.background }}
          >
            {(settled || filter === model.filter) && (
              <ChatList
                model={model}
                filter={filter}
                active={active && filter === model.filter}
                insets={insets}
                pressGuard={guard}
              />
            )}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/** The pages of the home side by side. While another screen covers them they are drawn again only for another width. */
export const HomePager = memo(
  Pages,
  (last, next) => last.active === false && next.active === false && last.columnWidth === next.columnWidth,
);
