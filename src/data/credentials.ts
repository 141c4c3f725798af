import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';

import { createGrant } from '@/api/credential/create-grant';
import { createSecret } from '@/api/credential/create-secret';
import type { CredentialResourceType } from '@/api/credential/credential-type';
import { getMyCredentials } from '@/api/credential/get-my-credentials';
import { getResourceCredentials } from '@/api/credential/get-resource-credentials';
import { contentOf } from '@/shell/http-client';
import { credentialKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

const myCredentialsQuery = queryOptions({
  queryKey: credentialKeys.mine,
  queryFn: async () => (await getMyCredentials()).data,
  staleTime: 30_000,
});

/** The secrets and connections of the user, without their values. */
export const useMyCredentials = (enabled = true) => useQuery({ ...myCredentialsQuery, enabled });

/** What is granted to a resource, by whom and under which alias. */
export const useResourceCredentials = (type: `${CredentialResourceType}`, id?: string) =>
  useQuery({
    queryKey: credentialKeys.resource(type, id),
    queryFn: async () => (await getResourceCredentials(type, id!)).data,
    staleTime: 10_000,
    enabled: Boolean(id),
  });

/**
 * These are plain calls and no mutations: the query cache keeps what a mutation was called with, which may be a secret here.
 */
export function useBindCredential() {
  const cache = useQueryClient();
  const bind =
    <Body, Answer>(call: (body: Body) => Promise<{ data: Answer }>) =>
    async (body: Body) => {
      try {
        return contentOf(await call(body));
      } finally {
        // The server may refuse because the credentials have changed since they were read, so they are read again then, too.
        void readAgain(cache, credentialKeys.all);
      }
    };
  return { grant: bind(createGrant), secret: bind(createSecret) };
}
