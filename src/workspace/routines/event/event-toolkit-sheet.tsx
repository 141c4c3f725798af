import { useTranslation } from 'react-i18next';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { buildServiceIndex, filterServices } from '@/connectors/search-services';
import { ServiceLogo } from '@/connectors/service-logo';
import { explainError } from '@/shell/explain-error';
import { ListRow } from '@/ui/lists/list-row';
import { SearchSheet } from '@/ui/sheets/search-sheet';

import { useEventToolkits } from './event-types';

interface EventToolkitSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The app that is chosen now. */
  value?: string;
  onPick: (toolkit: string) => void;
}

/** Asks for the app whose events start a routine. */
export function EventToolkitSheet({ visible, onClose, value, onPick }: EventToolkitSheetProps) {
  const { t } = useTranslation();
  const { data: toolkits = [], isLoading, error, refetch } = useEventToolkits(visible || Boolean(value));
  const index = buildServiceIndex(toolkits);
  return (
    <SearchSheet
      visible={visible}
      onClose={onClose}
      title={t('routine.event.app')}
      placeholder={t('routine.event.searchApps')}
      empty={t('routine.event.noApps')}
      loading={isLoading}
      error={error ? explainError(error, t) : undefined}
      onRetry={() => void refetch()}
      filter={(query) => filterServices(toolkits, query, index)}
      renderRow={({ slug, name }) => (
        <ListRow
          key={slug}
          title={name}
          selected={slug === value}
          leading={<ServiceLogo service={{ slug, name, source: IntegrationSource.Composio }} size={22} />}
          onPress={() => {
            onPick(slug);
            onClose();
          }}
        />
      )}
    />
  );
}
