import type { IComposioAccount, IComposioToolkit } from '@/api/composio-integration/composio-toolkit';

type Account = Pick<IComposioAccount, 'isConnected' | 'integrationId' | 'connectedAccountId'>;
type Toolkit = Pick<IComposioToolkit, 'toolkit'> & Account & { accounts?: Account[] };

/** The accounts of a service before a connect flow: any other one after it is new. */
export function connectedAccountIds(toolkits: Toolkit[], slug: string): Set<string> {
  const ids = toolkits
    .filter(({ toolkit }) => toolkit === slug)
    .flatMap(({ connectedAccountId, accounts = [] }) => [
      connectedAccountId,
      ...accounts.filter(({ isConnected }) => isConnected).map((account) => account.connectedAccountId),
    ]);
  return new Set(ids.filter((id) => id !== undefined));
}

/** The toolkit with the ids of the account that a connect flow has just added. */
export function pickNewlyConnectedToolkit<T extends Toolkit>(
  toolkits: T[],
  slug: string,
  known?: string | ReadonlySet<string>,
): T | undefined {
  const knownIds = typeof known === 'string' ? new Set([known]) : known;
  const isNew = ({ isConnected, connectedAccountId }: Account) =>
    isConnected && !(connectedAccountId && knownIds?.has(connectedAccountId));
  const entry = toolkits.find(({ toolkit, isConnected }) => toolkit === slug && isConnected);
  if (!entry?.accounts) return entry && isNew(entry) ? entry : undefined;
  const account = entry.accounts.find(isNew);
  return account && { ...entry, integrationId: account.integrationId, connectedAccountId: account.connectedAccountId };
}
