import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialResourceType, CredentialType } from '@/api/credential/credential-type';
import { defaultAliasForProvider } from '@/api/credential/provider-name';
import { nextFreeAlias } from '@/chat-core/gates/credential-grant';
import { composioToolkitsQuery } from '@/connectors/connectable-services';
import { useConnectService } from '@/connectors/use-connect-service';
import { useBindCredential, useMyCredentials } from '@/data/credentials';
import type { AuthBrowser } from '@/device/auth-browser';
import { alertFailure } from '@/shell/alert-failure';
import { askBefore } from '@/shell/ask-before';
import { TRAIL_MS } from '@/shell/queries/read-again';
import { useStableHandler } from '@/ui/use-stable-handler';

import { findTriggerGrant, toolkitConnections } from './event-draft';
import type { EventDraftState } from './use-event-draft';

interface EventAccountOptions extends Pick<EventDraftState, 'shown' | 'credentials' | 'change'> {
  routineId: string;
  appName: string;
  /** The list of accounts is on screen. */
  isListShown: boolean;
}

/** The account with which a routine listens: one of the user's, granted to the routine. */
export function useEventAccount(options: EventAccountOptions) {
  const { routineId, appName, isListShown, shown, credentials, change } = options;
  const { t } = useTranslation();
  const { toolkit = '' } = shown;
  const mine = useMyCredentials(isListShown);
  const { grant } = useBindCredential();
  const { connect } = useConnectService();

  const current = findTriggerGrant(credentials.data?.grants ?? [], shown.alias);
  const service = { slug: toolkit, name: appName, source: IntegrationSource.Composio, isConnected: false };
  const { data: needsCredential = false } = useQuery({
    ...composioToolkitsQuery,
    enabled: isListShown,
    select: ({ toolkits }) => toolkits.find((one) => one.toolkit === toolkit)?.needsCredential,
  });

  const attempt = (step: () => Promise<unknown>) => step().catch(alertFailure);

  const listenUnder = useStableHandler((app: string, alias: string) => {
    if (shown.toolkit === app) change({ alias });
  });

  const bind = async (credentialId: string, alias: string, replace: boolean) =>
    attempt(async () => {
      const to = { resourceType: CredentialResourceType.Routine, resourceId: routineId, alias, replace };
      const granted = await grant({ credentialType: CredentialType.Connection, credentialId, ...to });
      listenUnder(toolkit, granted.alias);
    });

  /**
   * What the routine is granted by now: a colleague may have put in their account while the list was open. The server may tell
   * late of what was granted from here, so what is known counts for a moment.
   */
  const readGrants = async () => {
    const isNew = Math.abs(Date.now() - credentials.dataUpdatedAt) < TRAIL_MS;
    const { data } = isNew ? credentials : await credentials.refetch({ throwOnError: true });
    return data?.grants ?? [];
  };

  /** Listens with an account. `app` is the app of that account, since the user may have chosen another app meanwhile. */
  const choose = useStableHandler(async (app: string, credentialId: string, grants: ICredentialGrantVo[]) => {
    if (!app || app !== toolkit) return;
    const holder = findTriggerGrant(grants, shown.alias);
    const held = grants.find(
      (one) =>
        one.credentialType === CredentialType.Connection &&
        one.credentialId === credentialId &&
        !one.credential.missing,
    );
    if (held) return held.alias === shown.alias ? undefined : listenUnder(app, held.alias);
    if (!holder) {
      const taken = new Set(grants.map(({ alias }) => alias));
      return bind(credentialId, nextFreeAlias(shown.alias ?? defaultAliasForProvider(app), taken), false);
    }
    const replace = async () => bind(credentialId, holder.alias, true);
    if (holder.owner.isMe) return replace();
    askBefore(
      t('routine.event.replaceTitle'),
      t('routine.event.replaceBody', { name: holder.owner.name }),
      t('routine.event.replace'),
      replace,
    );
  });

  const findNewest = async () => {
    const { data } = await mine.refetch({ throwOnError: true });
    const [newest] = toolkitConnections(data?.connections ?? [], toolkit).sort((one, other) =>
      (one.connectedTime ?? '') < (other.connectedTime ?? '') ? 1 : -1,
    );
    return newest?.id;
  };

  const listenWith = async (credentialId?: string) =>
    attempt(async () => {
      const id = credentialId ?? (await findNewest());
      if (id) await choose(toolkit, id, await readGrants());
    });

  return {
    current,
    isMissing: Boolean(shown.alias && credentials.data && (!current || current.credential.missing)),
    connections: toolkitConnections(mine.data?.connections ?? [], toolkit),
    isLoading: mine.isLoading,
    failure: mine.error ? { error: mine.error, onRetry: mine.refetch } : undefined,
    service,
    /** The app asks for a key, which the user enters here. */
    needsCredential,
    /** Without an id, it is the newest account. */
    listenWith,
    /** Takes the browser that was started with the press. */
    connectNew: async (browser: AuthBrowser) =>
      attempt(async () => {
        const { connected, integrationId } = await connect(service, undefined, browser);
        if (connected) await listenWith(integrationId);
      }),
  };
}
