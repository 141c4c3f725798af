import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { explainError } from '@/shell/explain-error';
import { Centered } from '@/ui/centered';
import { spacing } from '@/ui/theme';

import type { HomeFilter } from '../model/home-filter';
import type { HomeModel } from '../model/home-model';
import { RoutineExamples } from '../routine-example-cards';

interface PagePlaceholderProps {
  model: HomeModel;
  filter: HomeFilter;
  searching: boolean;
  /** Rows may still arrive. */
  pending: boolean;
  /** The page shows other rows above, such as pinned chats. */
  belowRows: boolean;
}

/** What a page of the home shows when it lists no bases. */
export function PagePlaceholder({ model, filter, searching, pending, belowRows }: PagePlaceholderProps) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const { error } = filter === 'all' ? model : model[filter];
  const isSpaceEmpty = !model.groups.length && !model.error;
  if (belowRows && !pending && !error) return null;

  if (filter === 'routines' && !pending && !error && !searching && !isSpaceEmpty) {
    return (
      <View style={styles.examples}>
        <RoutineExamples onPick={model.startRoutine} />
      </View>
    );
  }
  const state = () => {
    if (pending) return <Centered loading />;
    if (error) {
      return (
        <Centered
          title={explainError(error, t)}
          actionTitle={t('common.retry')}
          onAction={() => void model.onRefresh()}
        />
      );
    }
    return <Centered message={t(isSpaceEmpty ? 'home.noChats' : searching ? 'home.noMatch' : 'home.noApps')} />;
  };
  return <View style={{ height: height / 2 }}>{state()}</View>;
}

const styles = StyleSheet.create({ examples: { paddingHorizontal: spacing.lg } });
