import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialType } from '@/api/credential/credential-type';

const MAX_ALIAS_LENGTH = 64;
const LAST_ALIAS_NUMBER = 999;

type Grant = Pick<ICredentialGrantVo, 'alias' | 'credentialType' | 'credential'>;

/** "add" stands beside somebody else's grant under a free alias, "replace" takes its alias over. */
export type GrantMode = 'grant' | 'add' | 'replace';

export type CredentialView = 'mine' | 'typeSecret' | 'useSecret' | 'grantConnection' | 'connect' | 'pickProvider';

/** The alias with the first number that makes it free; the alias itself when there is none. */
export function nextFreeAlias(alias: string, taken: ReadonlySet<string>): string {
  if (!taken.has(alias)) return alias;
  for (let number = 2; number <= LAST_ALIAS_NUMBER; number += 1) {
    const candidate = `${alias}_${number}`.slice(0, MAX_ALIAS_LENGTH);
    if (!taken.has(candidate)) return candidate;
  }
  return alias;
}

/** The grant that already serves a request. A request that names no alias is served by any grant of its service. */
export function findGrantHolder<G extends Grant>(
  grants: G[],
  alias: string | undefined,
  isAliasNamed: boolean,
  kind: `${CredentialType}`,
  provider?: string,
): G | undefined {
  const isConnection = kind === CredentialType.Connection;
  const fits = ({ credentialType, credential }: G) =>
    credentialType === kind && (!isConnection || !provider || credential.provider === provider);
  const holder = grants.find((grant) => grant.alias === alias && fits(grant));
  if (holder || isAliasNamed || !isConnection || !provider) return holder;
  return grants.find(fits);
}

export function pickGrantMode(slot: { holderOther: boolean; useOwn: boolean; aliasTaken: boolean }): GrantMode {
  if (slot.holderOther) return slot.useOwn ? 'replace' : 'add';
  return slot.aliasTaken ? 'add' : 'grant';
}

export function pickGrantAlias(
  holder: Pick<Grant, 'alias'> | undefined,
  alias: string,
  mode: GrantMode,
  grants: Pick<Grant, 'alias'>[],
): string {
  if (mode === 'add') return nextFreeAlias(alias, new Set(grants.map((grant) => grant.alias)));
  return mode === 'replace' && holder ? holder.alias : alias;
}

/** What the credential card offers. */
export function chooseCredentialView(state: {
  holderMine: boolean;
  isConnection: boolean;
  hasSecret: boolean;
  typeNewValue: boolean;
  provider: boolean;
  connections: number;
}): CredentialView {
  if (state.holderMine) return 'mine';
  if (!state.isConnection) return state.hasSecret && !state.typeNewValue ? 'useSecret' : 'typeSecret';
  if (!state.provider) return 'pickProvider';
  return state.connections ? 'grantConnection' : 'connect';
}
