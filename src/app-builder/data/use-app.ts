import { useQuery } from '@tanstack/react-query';

import { getAppVersionHistory } from '@/api/app/code/get-app-version-history';
import { getAppSummary } from '@/api/app/get-app-summary';
import { getAppSiteInfo } from '@/api/app/site-info/get-app-site-info';
import { appQuery } from '@/data/bases/app-query';
import { queryKeys } from '@/shell/queries/query-keys';

const FRESH_MS = 5_000;
const VERSIONS_FRESH_MS = 10_000;

/** Later than any read that an earlier start has left. */
const LOADED_AT = Date.now();

export const useApp = (baseId: string, appId: string, enabled = true) =>
  useQuery({
    ...appQuery(baseId, appId),
    enabled,
    // The deploy that went on while the client was closed is not in what it kept, however short that was.
    refetchOnMount: ({ state }) => (state.dataUpdatedAt < LOADED_AT ? 'always' : true),
  });

/** The same, read when the caller appears: for what is changed as a whole. */
export const useFreshApp = (baseId: string, appId: string) =>
  useQuery({ ...appQuery(baseId, appId), refetchOnMount: 'always' });

/** What those may know who may only view the app. */
export const useAppSummary = (baseId: string, appId: string, enabled = true) =>
  useQuery({
    queryKey: queryKeys.appSummary(baseId, appId),
    queryFn: async () => (await getAppSummary(baseId, appId)).data,
    enabled,
    staleTime: FRESH_MS,
  });

export const useAppVersions = (baseId: string, appId: string, enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.appVersions(baseId, appId),
    queryFn: async () => (await getAppVersionHistory(baseId, appId)).data,
    enabled,
    staleTime: VERSIONS_FRESH_MS,
  });

/** The title, description and icon of the published app. Who changes them begins with a fresh read, so none is kept. */
export const useAppSiteInfo = (baseId: string, appId: string, enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.appSiteInfo(baseId, appId),
    queryFn: async () => (await getAppSiteInfo(baseId, appId)).data,
    enabled,
    gcTime: 0,
  });
