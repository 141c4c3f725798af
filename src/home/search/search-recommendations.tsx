import { SectionList, View } from 'react-native';
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';

import { spacing, useTheme } from '@/ui/theme';

import { RecommendationRow } from './recommendation-row';
import { RecommendationSectionHeader } from './recommendation-section-header';
import type { RecommendationSection, RecommendedChat } from './recommendation-sections';
import { RecommendationsEnd } from './recommendations-end';
import { useSearchRecommendations } from './use-search-recommendations';
import type { HomeModel } from '../model/home-model';
import { usePressGuard, useScrollReports } from '../use-press-guard';

const AnimatedSectionList = Animated.createAnimatedComponent(SectionList<RecommendedChat, RecommendationSection>);

const BATCH = 16;

interface SearchRecommendationsProps {
  model: HomeModel;
  insets: { top: number; bottom: number };
  active: boolean;
}

/** What a search suggests before anything is typed, on the whole screen. */
export function SearchRecommendations({ model, insets, active }: SearchRecommendationsProps) {
  const { colors } = useTheme();
  const { recentSpaceId, filter, isUnread, statusOf, openChat, prefetchChat } = model;
  const recommendations = useSearchRecommendations(recentSpaceId, filter, active, isUnread);
  // The model changes with each typed letter, and the rows stay below what is found then.
  const actions = { isUnread, statusOf, openChat, prefetchChat };
  const { guard, touchReports } = usePressGuard(active);
  const listKey = `${recentSpaceId}:${filter}`;
  const scrollReports = useScrollReports(guard, 'recommendations', listKey);
  const list = useAnimatedRef<View>();
  const scrollOffset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollOffset.set(contentOffset.y));

  return (
    <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colors.background }} {...touchReports}>
      <View ref={list} style={{ flex: 1 }}>
        <AnimatedSectionList
          key={listKey}
          sections={recommendations.sections}
          keyExtractor={({ chat }) => chat.id}
          renderItem={({ item }) => <RecommendationRow item={item} actions={actions} pressGuard={guard} />}
          renderSectionHeader={({ section }) => (
            <RecommendationSectionHeader category={section.category} list={list} scrollOffset={scrollOffset} />
          )}
          ListFooterComponent={<RecommendationsEnd recommendations={recommendations} />}
          stickySectionHeadersEnabled
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="none"
          initialNumToRender={BATCH}
          maxToRenderPerBatch={BATCH}
          onEndReached={recommendations.loadMore}
          onEndReachedThreshold={0.7}
          contentContainerStyle={{ paddingBottom: insets.bottom + spacing.lg }}
          onScroll={onScroll}
          {...scrollReports}
        />
      </View>
    </View>
  );
}
