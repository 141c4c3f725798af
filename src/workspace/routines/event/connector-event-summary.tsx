import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';

import { AppValue } from './app-value';
import type { EventDraft } from './event-draft';
import { useEventToolkits, useSelectedEventType } from './event-types';

interface ConnectorEventSummaryProps {
  value: EventDraft;
  /** The first row of the card. */
  header?: ReactNode;
}

/** The event that starts a routine, for those who may not change it. */
export function ConnectorEventSummary({ value: { toolkit, eventType }, header }: ConnectorEventSummaryProps) {
  const { t } = useTranslation();
  const { data: toolkits } = useEventToolkits(Boolean(toolkit));
  const type = useSelectedEventType(toolkit, eventType);
  return (
    <ListGroup>
      {header}
      {toolkit && (
        <ListRow
          title={t('routine.event.app')}
          trailing={<AppValue slug={toolkit} name={toolkits?.find(({ slug }) => slug === toolkit)?.name ?? toolkit} />}
        />
      )}
      {toolkit && eventType && (
        <ListRow title={t('routine.event.event')} trailing={<ListValue text={type?.name ?? eventType} />} />
      )}
    </ListGroup>
  );
}
