import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { providerDisplayName } from '@/api/credential/provider-name';
import type { ConnectIntegrationInput, PendingGate } from '@/chat-core/gates/pending-gate';
import { CredentialSheet } from '@/composer/connectors/credential-sheet';
import { ServiceLogo } from '@/composer/connectors/service-logo';
import { Button } from '@/ui/button';

import type { GateOutcome } from './gate-outcome';
import { GateRequest } from './gate-request';
import { useResolve } from './use-resolve';
import { useServiceConnection } from './use-service-connection';

interface IntegrationConnectCardProps {
  gate: PendingGate<ConnectIntegrationInput>;
  onResolve: (outcome: GateOutcome) => Promise<void>;
}

/** Asks for the user's account at an outside service. */
export function IntegrationConnectCard({ gate, onResolve }: IntegrationConnectCardProps) {
  const { t } = useTranslation();
  const { provider, integrationId, reason } = gate.input;
  const { service, busy, credentialService, closeSheet, start } = useServiceConnection(provider, integrationId);
  const { submitting, resolve } = useResolve(onResolve);
  const [missed, setMissed] = useState(false);
  const [connecting, setConnecting] = useState(false);
  // Connected elsewhere, or on a page that did not find the way back to this card.
  const hasAccount = service?.isConnected === true && !integrationId && !connecting;

  const finish = async (connectedId?: string) =>
    resolve({ status: 'connected', provider, ...(connectedId && { integrationId: connectedId }) });

  const connect = async () => {
    setMissed(false);
    setConnecting(true);
    const outcome = await start(provider).catch(() => ({ connected: false, integrationId: undefined }));
    if (outcome?.connected) await finish(outcome.integrationId);
    else setMissed(outcome !== undefined);
    setConnecting(false);
  };

  const cancel = () =>
    resolve(
      missed
        ? { status: 'failed', provider, error: t('chat.connect.notCompleted') }
        : { status: 'cancelled', provider },
    );

  return (
    <IntegrationConnectCardContent
      provider={provider}
      isOffered={service !== undefined}
      label={service?.name ?? providerDisplayName(provider)}
      reason={reason}
      reconnect={integrationId !== undefined}
      missed={missed}
      onUseAccount={hasAccount ? () => void finish() : undefined}
      busy={busy || submitting}
      submitting={submitting}
      onCancel={() => void cancel()}
      onConnect={() => void connect()}
    >
      <CredentialSheet
        service={credentialService}
        integrationId={integrationId}
        onClose={closeSheet}
        onConnected={(_, connectedId) => void finish(connectedId)}
      />
    </IntegrationConnectCardContent>
  );
}

interface IntegrationConnectCardContentProps {
  provider: string;
  /** The server has the service. */
  isOffered: boolean;
  label: string;
  reason?: string;
  /** The account was connected before. */
  reconnect: boolean;
  /** The last attempt came to nothing. */
  missed: boolean;
  /** The user has an account there already. */
  onUseAccount?: () => void;
  busy: boolean;
  submitting: boolean;
  onCancel: () => void;
  onConnect: () => void;
  children?: ReactNode;
}

export function IntegrationConnectCardContent({
  provider,
  isOffered,
  label,
  reason,
  reconnect,
  missed,
  onUseAccount,
  busy,
  submitting,
  onCancel,
  onConnect,
  children,
}: IntegrationConnectCardContentProps) {
  const { t } = useTranslation();
  return (
    <>
      <GateRequest
        exit={t(missed ? 'chat.connect.giveUp' : 'chat.connect.skip')}
        onExit={onCancel}
        submitting={submitting}
        logo={<ServiceLogo service={{ slug: provider, name: label }} size={48} isOffered={isOffered} />}
        title={t(reconnect ? 'chat.connect.reconnectTitle' : 'chat.connect.title', { provider: label })}
        texts={reason ? [] : [t('chat.connect.defaultReason', { provider: label })]}
        reason={reason}
        problem={missed ? t('chat.connect.notCompleted') : undefined}
      >
        {onUseAccount ? (
          <>
            <Button title={t('chat.credential.useIt')} loading={submitting} disabled={busy} onPress={onUseAccount} />
            <Button
              variant="secondary"
              title={t('chat.credential.connectNew', { name: label })}
              disabled={busy}
              onPress={onConnect}
            />
          </>
        ) : (
          <Button title={t(missed ? 'common.retry' : 'chat.connect.connect')} loading={busy} onPress={onConnect} />
        )}
      </GateRequest>
      {children}
    </>
  );
}
