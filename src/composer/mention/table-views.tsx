import { useTranslation } from 'react-i18next';
import { FlatList } from 'react-native';

import { Centered } from '@/ui/centered';
import { ReadFailure } from '@/ui/read-failure';

import { type MentionItem, useMentionViews } from './mention-items';
import { MentionRow } from './mention-row';
import type { ComposerPick } from '../marker/composer-token';

interface TableViewsProps {
  table: MentionItem;
  onBack: () => void;
  onPick: (pick: ComposerPick) => void;
}

export function TableViews({ table, onBack, onPick }: TableViewsProps) {
  const { t } = useTranslation();
  const { data: views, isLoading, error, refetch } = useMentionViews(table.id);
  return (
    <FlatList
      data={views}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={<MentionRow name={t('common.back')} icon="back" onPress={onBack} />}
      ListEmptyComponent={isLoading ? <Centered loading /> : null}
      ListFooterComponent={error && !views ? <ReadFailure error={error} onRetry={refetch} /> : null}
      renderItem={({ item: { id, name, type } }) => (
        <MentionRow
          name={name}
          icon="view"
          onPress={() => onPick({ kind: 'view', id, name, tableId: table.id, viewType: type })}
        />
      )}
    />
  );
}
