import { useQuery } from '@tanstack/react-query';

import { getAppVersionHistory } from '@/api/app/code/get-app-version-history';
import { getAppSummary } from '@/api/app/get-app-summary';
import { getAppSiteInfo } from '@/api/app/site-info/get-app-site-info';
import { APP_FRESH_MS, appQuery } from '@/data/bases/app-query';
import { queryKeys } from '@/shell/queries/query-keys';

const VERSIONS_FRESH_MS = 10_000;

/** When this client started. Records that were read earlier come from the device's store. */
const LOADED_AT = Date.now();

export const useApp = (baseId: string, appId: string, enabled = true) =>
  useQuery({
    ...appQuery(baseId, appId),
    enabled,
    // A record from the store is always read again, however new it is: it lacks what a deploy has done while the client
    // was closed.
    refetchOnMount: ({ state }) => (state.dataUpdatedAt < LOADED_AT ? 'always' : true),
  });

/** The same record, read again for each caller: for forms that change a part of the app and send it as a whole. */
export const useFreshApp = (baseId: string, appId: string) =>
  useQuery({ ...appQuery(baseId, appId), refetchOnMount: 'always' });

/** What users may know of an app if they may only view it. */
export const useAppSummary = (baseId: string, appId: string, enabled = true) =>
  useQuery({
    queryKey: queryKeys.appSummary(baseId, appId),
    queryFn: async () => (await getAppSummary(baseId, appId)).data,
    enabled,
    staleTime: APP_FRESH_MS,
  });

export const useAppVersions = (baseId: string, appId: string, enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.appVersions(baseId, appId),
    queryFn: async () => (await getAppVersionHistory(baseId, appId)).data,
    enabled,
    staleTime: VERSIONS_FRESH_MS,
  });

/**
 * The title, description and icon of the published app. They are not kept in the cache, so whoever edits them begins
 * with what the server has.
 */
export const useAppSiteInfo = (baseId: string, appId: string, enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.appSiteInfo(baseId, appId),
    queryFn: async () => (await getAppSiteInfo(baseId, appId)).data,
    enabled,
    gcTime: 0,
  });
