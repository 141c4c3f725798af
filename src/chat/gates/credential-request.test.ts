import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialType } from '@/api/credential/credential-type';
import type { IMyCredentialsVo } from '@/api/credential/get-my-credentials';

import { readCredentialRequest } from './credential-request';

const grant = (alias: string, owner: 'me' | 'other', provider?: string) =>
  ({
    alias,
    credentialType: provider ? CredentialType.Connection : CredentialType.Secret,
    credential: { provider },
    owner: { isMe: owner === 'me' },
  }) as ICredentialGrantVo;

const gone = (given: ICredentialGrantVo) => ({ ...given, credential: { ...given.credential, missing: true } });

const mine = {
  secrets: [{ id: 's1', key: 'STORED' }],
  connections: [{ provider: 'googlesheets' }, { provider: 'slack' }],
} as unknown as IMyCredentialsVo;

const secret = (alias?: string, useOwn?: boolean) => ({ credentialType: CredentialType.Secret, alias, useOwn });
const account = (provider?: string, alias?: string) => ({ credentialType: CredentialType.Connection, provider, alias });

test.each<[string, object, ICredentialGrantVo[], string, string, string]>([
  ['a secret that nobody has', secret('KEY'), [], 'typeSecret', 'grant', 'KEY'],
  ['a secret without a name', secret(), [], 'typeSecret', 'grant', 'CREDENTIAL'],
  ['a secret that the user has stored', secret('STORED'), [], 'useSecret', 'grant', 'STORED'],
  ['a secret that the user has granted', secret('KEY'), [grant('KEY', 'me')], 'mine', 'grant', 'KEY'],
  ["somebody else's secret", secret('KEY'), [grant('KEY', 'other')], 'typeSecret', 'add', 'KEY_2'],
  ["the user's own in its place", secret('KEY', true), [grant('KEY', 'other')], 'typeSecret', 'replace', 'KEY'],
  ['a secret that was granted and is gone', secret('KEY'), [gone(grant('KEY', 'me'))], 'typeSecret', 'replace', 'KEY'],
  [
    'an account that is gone',
    account('slack'),
    [gone(grant('CHAT', 'other', 'slack'))],
    'grantConnection',
    'replace',
    'CHAT',
  ],
  ['an alias that an account holds', secret('KEY'), [grant('KEY', 'me', 'slack')], 'typeSecret', 'add', 'KEY_2'],
  ['an account under any of its names', account('googleSheet'), [], 'grantConnection', 'grant', 'GOOGLE_SHEET'],
  ['an account that the user lacks', account('notion', 'NOTES'), [], 'connect', 'grant', 'NOTES'],
  ['an account somewhere', account(), [], 'pickProvider', 'grant', 'CREDENTIAL'],
])('%s', (_, input, grants, view, mode, grantAlias) => {
  const request = { resourceType: 'app', resourceId: 'app1', ...input } as Parameters<typeof readCredentialRequest>[0];
  expect(readCredentialRequest(request, { grants, mine, typeNewValue: false })).toMatchObject({
    view,
    mode,
    grantAlias,
  });
});
