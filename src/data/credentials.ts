import { type QueryClient, queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';

import { createGrant } from '@/api/credential/create-grant';
import { createSecret } from '@/api/credential/create-secret';
import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import type { CredentialResourceType } from '@/api/credential/credential-type';
import { getMyCredentials } from '@/api/credential/get-my-credentials';
import { getResourceCredentials, type IResourceCredentialsVo } from '@/api/credential/get-resource-credentials';
import { contentOf } from '@/shell/http-client';
import { credentialKeys } from '@/shell/queries/query-keys';
import { readAgain, readLater } from '@/shell/queries/read-again';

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

/** Shows a new grant at once: the list of its resource may learn of it later, and its account would seem to be gone. */
async function showGrant(cache: QueryClient, grant: ICredentialGrantVo) {
  const queryKey = credentialKeys.resource(grant.resourceType, grant.resourceId);
  if (cache.getQueryData(queryKey)) await cache.cancelQueries({ queryKey });
  cache.setQueryData<IResourceCredentialsVo>(
    queryKey,
    (held) => held && { ...held, grants: [...held.grants.filter(({ alias }) => alias !== grant.alias), grant] },
  );
  readLater(cache, queryKey);
}

/**
 * These are plain calls and no mutations: the query cache keeps what a mutation was called with, which may be a secret here.
 */
export function useBindCredential() {
  const cache = useQueryClient();
  const bind =
    <Body, Answer>(
      call: (body: Body) => Promise<{ data: Answer }>,
      grantOf: (answer: Answer) => ICredentialGrantVo | undefined,
    ) =>
    async (body: Body) => {
      try {
        const answer = contentOf(await call(body));
        const grant = grantOf(answer);
        if (grant) await showGrant(cache, grant);
        void readAgain(cache, credentialKeys.mine);
        return answer;
      } catch (error) {
        // The server may refuse because the credentials have changed since they were read.
        void readAgain(cache, credentialKeys.all);
        throw error;
      }
    };
  return { grant: bind(createGrant, (grant) => grant), secret: bind(createSecret, ({ grant }) => grant) };
}
