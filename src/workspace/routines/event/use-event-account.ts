import { useTranslation } from 'react-i18next';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { CredentialResourceType, CredentialType } from '@/api/credential/credential-type';
import { defaultAliasForProvider } from '@/api/credential/provider-name';
import { useBindCredential, useMyCredentials } from '@/chat/gates/credential-data';
import { nextFreeAlias } from '@/chat-core/gates/credential-grant';
import { useConnectService } from '@/composer/connectors/use-connect-service';
import { showAlert } from '@/device/alert';
import { getErrorMessage } from '@/shell/error-message';
import { useStableHandler } from '@/ui/use-stable-handler';

import { findTriggerGrant, toolkitConnections } from './event-draft';
import type { useEventDraft } from './use-event-draft';

interface EventAccountOptions extends Pick<ReturnType<typeof useEventDraft>, 'shown' | 'credentials' | 'change'> {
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

  const grants = credentials.data?.grants ?? [];
  const current = findTriggerGrant(grants, shown.alias);

  const attempt = async (step: () => Promise<unknown>) => {
    try {
      await step();
    } catch (error) {
      showAlert(t('common.error'), getErrorMessage(error));
    }
  };

  const listenUnder = useStableHandler((app: string, alias: string) => {
    if (shown.toolkit === app) change({ ...shown, alias });
  });

  const bind = async (credentialId: string, alias: string, replace: boolean) =>
    attempt(async () => {
      const to = { resourceType: CredentialResourceType.Routine, resourceId: routineId, alias, replace };
      const granted = await grant({ credentialType: CredentialType.Connection, credentialId, ...to });
      // Until the grant is in the list, its alias would name an account that is gone.
      await credentials.refetch({ cancelRefetch: false });
      listenUnder(toolkit, granted.alias);
    });

  /** With the app that it is an account of: the user may have chosen another one since. */
  const listenWith = useStableHandler(async (app: string, credentialId: string) => {
    if (!app || app !== toolkit) return;
    const held = grants.find(
      (one) =>
        one.credentialType === CredentialType.Connection &&
        one.credentialId === credentialId &&
        !one.credential.missing,
    );
    if (held) return held.alias === shown.alias ? undefined : listenUnder(app, held.alias);
    if (!current) {
      const taken = new Set(grants.map(({ alias }) => alias));
      return bind(credentialId, nextFreeAlias(shown.alias ?? defaultAliasForProvider(app), taken), false);
    }
    const replace = async () => bind(credentialId, current.alias, true);
    if (current.owner.isMe) return replace();
    showAlert(t('routine.event.replaceTitle'), t('routine.event.replaceBody', { name: current.owner.name }), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('routine.event.replace'), onPress: () => void replace() },
    ]);
  });

  const findNewest = async () => {
    const { data } = await mine.refetch({ throwOnError: true });
    const [newest] = toolkitConnections(data?.connections ?? [], toolkit).sort((one, other) =>
      (one.connectedTime ?? '') < (other.connectedTime ?? '') ? 1 : -1,
    );
    return newest?.id;
  };

  return {
    current,
    isMissing: Boolean(shown.alias && credentials.data && (!current || current.credential.missing)),
    connections: toolkitConnections(mine.data?.connections ?? [], toolkit),
    isLoading: mine.isLoading,
    listenWith: async (credentialId: string) => listenWith(toolkit, credentialId),
    connectNew: async () =>
      attempt(async () => {
        const service = { slug: toolkit, name: appName, source: IntegrationSource.Composio, isConnected: false };
        const { connected, integrationId } = await connect(service);
        const credentialId = connected && (integrationId ?? (await findNewest()));
        if (credentialId) await listenWith(toolkit, credentialId);
      }),
  };
}
