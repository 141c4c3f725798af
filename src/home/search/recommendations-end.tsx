import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { explainError } from '@/shell/explain-error';
import { Centered } from '@/ui/centered';

import type { Recommendations } from './use-search-recommendations';

/**
 * The end of the suggestions, or all there is of them: says that more are loading, what went wrong, or that there is
 * nothing.
 */
export function RecommendationsEnd({ recommendations }: { recommendations: Recommendations }) {
  const { t } = useTranslation();
  const { sections, isLoading, isFetching, loadingMore, hasMore, error, retry } = recommendations;
  const isEmpty = sections.length === 0;

  const state = () => {
    if (error) {
      return (
        <Centered
          loading={isFetching}
          message={explainError(error, t)}
          actionTitle={isFetching ? undefined : t('common.retry')}
          onAction={retry}
        />
      );
    }
    if (isLoading || loadingMore || (isEmpty && hasMore)) return <Centered loading />;
    return isEmpty && <Centered message={t('home.noMatch')} />;
  };
  return <View style={{ minHeight: isEmpty ? 180 : 0 }}>{state()}</View>;
}
