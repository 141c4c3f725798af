import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { getConnectorEventRequiredParams } from '@/api/composio-integration/event-params';
import type { IConnectorEventType } from '@/api/composio-integration/event-type';
import { CredentialSheet } from '@/connectors/credential-sheet';
import { startAuthBrowser } from '@/device/auth-browser';
import { Icon } from '@/ui/icons/icon';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { useAfterSheetClosed } from '@/ui/sheets/sheet';
import { spacing, useTheme } from '@/ui/theme';

import { Notice } from '../notice';
import { AppValue } from './app-value';
import { EventAccountSheet } from './event-account-sheet';
import { eventParamSchemas, missingParams } from './event-draft';
import { isEmptyParam, type ParamSchema, paramText } from './event-params';
import { EventToolkitSheet } from './event-toolkit-sheet';
import { EventTypeSheet } from './event-type-sheet';
import { useEventToolkits } from './event-types';
import { ParamsSheet } from './params-sheet';
import { useEventAccount } from './use-event-account';
import type { EventDraftState } from './use-event-draft';

interface ConnectorEventSectionProps {
  routineId: string;
  draft: EventDraftState;
  /** The first row of the card. */
  header?: ReactNode;
}

/** The event of an outside app that starts a routine. */
export function ConnectorEventSection({ routineId, draft, header }: ConnectorEventSectionProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [sheet, setSheet] = useState<'app' | 'event' | 'account' | 'credential' | 'params'>();
  const closeSheet = () => setSheet(undefined);
  const { runAfterClose, onClosed } = useAfterSheetClosed(closeSheet);

  const { shown, eventType, change } = draft;
  const { toolkit, eventType: eventSlug, eventConfig = {} } = shown;
  const { data: toolkits } = useEventToolkits(Boolean(toolkit));
  const appName = toolkits?.find(({ slug }) => slug === toolkit)?.name ?? toolkit ?? '';
  const account = useEventAccount({ ...draft, routineId, appName, isListShown: sheet === 'account' });

  const schemas = eventParamSchemas(eventType);
  const missingCount = missingParams(eventType, eventConfig).length;
  const paramValues = listParamValues(schemas, eventConfig);

  const pickApp = (slug: string) => {
    if (slug !== toolkit)
      change({ toolkit: slug, eventType: undefined, alias: undefined, eventConfig: {} }, Boolean(eventSlug));
  };
  const pickEvent = ({ slug, config }: IConnectorEventType) => {
    if (slug === eventSlug) return;
    change({ eventType: slug, eventConfig: {} }, Boolean(eventSlug));
    if (getConnectorEventRequiredParams(config).length) runAfterClose(() => setSheet('params'));
  };

  const connect = () => {
    if (account.needsCredential) return runAfterClose(() => setSheet('credential'));
    const browser = startAuthBrowser();
    runAfterClose(() => void account.connectNew(browser));
  };

  const { current, isMissing } = account;
  const accountName =
    current && [current.credential.name, !current.owner.isMe && current.owner.name].filter(Boolean).join(' · ');
  const warning = <Icon name="warning" size={16} color={colors.warning} />;

  return (
    <View style={{ gap: spacing.sm }}>
      <ListGroup>
        {header}
        <ListRow
          title={t('routine.event.app')}
          trailing={
            toolkit ? <AppValue slug={toolkit} name={appName} /> : <ListValue text={t('routine.event.selectApp')} />
          }
          chevron
          onPress={() => setSheet('app')}
        />
        {toolkit && (
          <ListRow
            title={t('routine.event.event')}
            trailing={<ListValue text={(eventType?.name ?? eventSlug) || t('routine.event.selectEvent')} />}
            chevron
            onPress={() => setSheet('event')}
          />
        )}
        {toolkit && eventSlug && (
          <ListRow
            title={t('routine.event.account')}
            trailing={
              <>
                {isMissing && warning}
                <ListValue
                  text={accountName || (draft.credentials.isLoading ? '' : t('routine.event.selectAccount'))}
                />
              </>
            }
            chevron
            onPress={() => setSheet('account')}
          />
        )}
        {eventSlug && Object.keys(schemas).length > 0 && (
          <ListRow
            title={t('routine.event.parameters')}
            trailing={
              missingCount > 0 ? (
                <>
                  {warning}
                  <ListValue text={t('routine.event.paramsMissing', { count: missingCount })} />
                </>
              ) : (
                <ListValue text={paramValues || t('routine.event.paramsDefault')} />
              )
            }
            chevron
            onPress={() => setSheet('params')}
          />
        )}
      </ListGroup>

      {isMissing && <Notice tone="warning" text={t('routine.event.accountMissing')} />}
      {eventType?.deprecated && <Notice tone="warning" text={t('routine.event.deprecated')} />}
      {draft.isReset && <Notice tone="warning" text={t('routine.event.resetNotice')} />}
      {draft.isUnfinished && <Notice tone="muted" text={t('routine.event.draftHint')} />}
      {draft.hasFailed && (
        <Notice tone="warning" text={t('routine.event.saveFailed')} onPress={() => void draft.commit()} />
      )}

      <EventToolkitSheet visible={sheet === 'app'} onClose={closeSheet} value={toolkit} onPick={pickApp} />
      <EventTypeSheet
        visible={sheet === 'event'}
        onClose={closeSheet}
        onClosed={onClosed}
        toolkit={toolkit}
        value={eventSlug}
        onPick={pickEvent}
      />
      <EventAccountSheet
        visible={sheet === 'account'}
        onClose={closeSheet}
        onClosed={onClosed}
        appName={appName}
        connections={account.connections}
        loading={account.isLoading}
        failure={account.failure}
        currentCredentialId={current?.credentialId}
        onPick={(id) => runAfterClose(() => void account.listenWith(id))}
        onConnect={connect}
      />
      <CredentialSheet
        service={sheet === 'credential' ? account.service : undefined}
        onClose={closeSheet}
        onConnected={(_, integrationId) => void account.listenWith(integrationId)}
      />
      <ParamsSheet
        visible={sheet === 'params'}
        onClose={closeSheet}
        properties={schemas}
        required={getConnectorEventRequiredParams(eventType?.config)}
        value={eventConfig}
        onDone={(values) => change({ eventConfig: values })}
      />
    </View>
  );
}

/** The values of the parameters, in one line. */
const listParamValues = (schemas: Record<string, ParamSchema>, eventConfig: Record<string, unknown>) => {
  const values = new Map(Object.entries(eventConfig));
  return Object.entries(schemas)
    .filter(([name]) => !isEmptyParam(values.get(name)))
    .map(([name, schema]) => paramText(schema, values.get(name)).replace(/\s+/g, ' '))
    .join(', ');
};
