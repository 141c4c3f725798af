import type { IntegrationSource } from '@/api/composio-integration/integration-source';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';

/** An account at an outside service that a user has connected. */
export interface Account {
  id: string;
  userId: string;
  /** The provider or toolkit. */
  service: string;
  source: IntegrationSource;
  name: string;
  connectedTime: string;
}

const accounts: Account[] = [];
atStart(() => void accounts.splice(0));

export const listAccounts = (userId: string, source?: IntegrationSource) =>
  accounts.filter((account) => account.userId === userId && (!source || account.source === source));

/** Adds an account, or renews the one with this id. */
export function connectAccount({ id, ...account }: Omit<Account, 'id' | 'connectedTime'> & { id?: string }): Account {
  const connectedTime = new Date().toISOString();
  const known = accounts.find((other) => other.id === id && other.userId === account.userId);
  if (known) return Object.assign(known, { connectedTime });
  const added = { ...account, id: `uin${getRandomString(16)}`, connectedTime };
  accounts.push(added);
  return added;
}
