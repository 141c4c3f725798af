import { Fragment } from 'react';
import { View } from 'react-native';

import { RecommendationRow, type RowActions } from './recommendation-row';
import { RecommendationTitle } from './recommendation-title';
import { RecommendationsEnd } from './recommendations-end';
import type { Recommendations } from './use-search-recommendations';
import type { ScrollPressGuard } from '../scroll-press-guard';

interface SearchRecommendationContentProps {
  recommendations: Recommendations;
  actions: RowActions;
  pressGuard: ScrollPressGuard;
}

/** What a search suggests before anything is typed, as a part of a page that scrolls. */
export function SearchRecommendationContent({ recommendations, ...row }: SearchRecommendationContentProps) {
  return (
    <View>
      {recommendations.sections.map(({ category, data }) => (
        <Fragment key={category}>
          <RecommendationTitle category={category} />
          {data.map((item) => (
            <RecommendationRow key={item.chat.id} item={item} {...row} />
          ))}
        </Fragment>
      ))}
      <RecommendationsEnd recommendations={recommendations} />
    </View>
  );
}
