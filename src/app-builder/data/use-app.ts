import { useQuery } from '@tanstack/react-query';

import { getAppVersionHistory } from '@/api/app/code/get-app-version-history';
import { getAppSummary } from '@/api/app/get-app-summary';
import { getAppSiteInfo } from '@/api/app/site-info/get-app-site-info';
import { APP_FRESH_MS, appQuery } from '@/data/bases/app-query';
import { queryKeys } from '@/shell/queries/query-keys';

const VERSIONS_FRESH_MS = 10_000;

/**
 * Each caller reads the record again, however new it is: it may lack what the agent or a deploy has done since, and forms
 * that change a part of the app send it as a whole.
 */
export const useApp = (baseId: string, appId: string, enabled = true) =>
  useQuery({ ...appQuery(baseId, appId), enabled, refetchOnMount: 'always' });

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
