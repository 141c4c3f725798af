import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialType } from '@/api/credential/credential-type';
import type { IMyCredentialsVo } from '@/api/credential/get-my-credentials';
import { defaultAliasForProvider } from '@/api/credential/provider-name';
import { isSameService } from '@/chat-core/connectors/connectable-service';
import {
  chooseCredentialView,
  findGrantHolder,
  pickGrantAlias,
  pickGrantMode,
} from '@/chat-core/gates/credential-grant';
import type { RequestCredentialInput } from '@/chat-core/gates/pending-gate';

interface Known {
  grants?: ICredentialGrantVo[];
  mine?: IMyCredentialsVo;
  /** The user wants to type a new value, in place of the one that they have stored. */
  typeNewValue: boolean;
}

/**
 * Works out what the card of a request shows, from the credentials that the user has and those that the resource was granted.
 */
export function readCredentialRequest(
  { credentialType, provider, alias: named, useOwn = false }: RequestCredentialInput,
  { grants = [], mine = { secrets: [], connections: [] }, typeNewValue }: Known,
) {
  const isConnection = credentialType === CredentialType.Connection;
  const alias = named || defaultAliasForProvider(provider ?? 'credential');
  const found = findGrantHolder(grants, alias, Boolean(named), credentialType, provider);
  // A credential that was granted may have been deleted since: then the resource needs another one.
  const isGone = found?.credential.missing === true;
  const holder = isGone ? undefined : found;
  const holderOther = holder?.owner.isMe === false;
  const aliasTaken = grants.some((grant) => grant !== found && grant.alias === alias);
  const mode = isGone ? 'replace' : pickGrantMode({ holderOther, useOwn, aliasTaken });
  const mySecret = mine.secrets.find(({ key }) => key === alias);
  const connections = mine.connections.filter((own) => !provider || isSameService(own.provider, provider));
  return {
    alias,
    // The server knows aliases without blanks alone. In others the agent could speak in the place of the title.
    label: alias.replace(/\W+/g, '_'),
    holder,
    holderOther,
    useOwn,
    mode,
    grantAlias: pickGrantAlias(found, alias, mode, grants),
    mySecret,
    connections,
    view: chooseCredentialView({
      holderMine: holder?.owner.isMe === true,
      isConnection,
      hasSecret: mySecret !== undefined,
      typeNewValue,
      provider: provider !== undefined,
      connections: connections.length,
    }),
  };
}
