import { useMutation, useQueryClient } from '@tanstack/react-query';

import { rollbackAppVersion } from '@/api/app/code/rollback-app-version';
import { unpublishApp } from '@/api/app/deploy/unpublish-app';
import { addCustomDomain } from '@/api/app/domain/add-custom-domain';
import { refreshAppAccessLink } from '@/api/app/domain/refresh-app-access-link';
import { removeCustomDomain } from '@/api/app/domain/remove-custom-domain';
import { updateAppSystemDomainPrefix } from '@/api/app/domain/update-app-system-domain-prefix';
import { verifyCustomDomain } from '@/api/app/domain/verify-custom-domain';
import { getApp } from '@/api/app/get-app';
import type { ILoginConfig } from '@/api/app/login-config';
import { getAppSiteInfo } from '@/api/app/site-info/get-app-site-info';
import { type IUpdateAppSiteInfoRo, updateAppSiteInfo } from '@/api/app/site-info/update-app-site-info';
import { updateAppLoginConfig } from '@/api/app/update-app-login-config';
import { appQuery } from '@/data/bases/app-query';
import { contentOf } from '@/shell/http-client';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifInDoubt, readAgain } from '@/shell/queries/read-again';

/** What can be done with an app. Most changes are complete when its record on screen shows them. */
export function useAppActions(baseId: string, appId: string) {
  const cache = useQueryClient();
  const refreshApp = (...others: string[][]) => readAgain(cache, queryKeys.app(baseId, appId), ...others);
  const thenRefresh = { onSuccess: () => refreshApp(), onError: ifInDoubt(() => refreshApp()) };
  // An icon may take minutes to arrive, and nothing else has to wait for that.
  const change = <Answer>(part: 'code' | 'address' | 'site' | 'login', call: () => Promise<Answer>) =>
    inTurn(`${part} of ${appId}`, call);
  const refreshSiteInfo = () => void refreshApp(queryKeys.appSiteInfo(baseId, appId));
  return {
    /** As they are once the last change of them has reached the server. */
    readLogin: async () => change('login', async () => (await getApp(baseId, appId)).data.loginConfig),
    readSiteInfo: async () => change('site', async () => (await getAppSiteInfo(baseId, appId)).data),
    readDomain: async () =>
      (await change('address', () => cache.fetchQuery({ ...appQuery(baseId, appId), staleTime: 0 }))).customDomain,
    rollback: useMutation({
      mutationFn: async (version: number) =>
        contentOf(await change('code', () => rollbackAppVersion(baseId, appId, { version }))),
      ...thenRefresh,
    }),
    unpublish: useMutation({
      mutationFn: async () => {
        const { status, error } = contentOf(await change('address', () => unpublishApp(baseId, appId)));
        // The server accepts the request, and may still have to say that the app stays public.
        if (status === 'failed') throw new Error(error);
      },
      // After a failure too: the app may be offline all the same.
      onSettled: () => void refreshApp(queryKeys.baseTree(baseId)),
    }),
    siteInfo: useMutation({
      mutationFn: async (siteInfo: IUpdateAppSiteInfoRo) =>
        contentOf(await change('site', () => updateAppSiteInfo(baseId, appId, siteInfo))),
      onSuccess: refreshSiteInfo,
      onError: ifInDoubt(refreshSiteInfo),
    }),
    systemPrefix: useMutation({
      mutationFn: async (prefix: string) =>
        contentOf(await change('address', () => updateAppSystemDomainPrefix(baseId, appId, { prefix }))),
      ...thenRefresh,
    }),
    refreshAccessLink: useMutation({
      mutationFn: async () => contentOf(await change('address', () => refreshAppAccessLink(baseId, appId))),
      ...thenRefresh,
    }),
    addDomain: useMutation({
      mutationFn: async (domain: string) =>
        contentOf(await change('address', () => addCustomDomain(baseId, appId, { domain }))),
      ...thenRefresh,
    }),
    verifyDomain: useMutation({
      mutationFn: async () => contentOf(await verifyCustomDomain(baseId, appId)),
      ...thenRefresh,
    }),
    removeDomain: useMutation({
      mutationFn: () => change('address', () => removeCustomDomain(baseId, appId)),
      ...thenRefresh,
    }),
    loginConfig: useMutation({
      mutationFn: async (loginConfig: ILoginConfig) =>
        contentOf(
          await change('login', () => updateAppLoginConfig(baseId, appId, { loginConfig }, { previewRestart: true })),
        ),
      ...thenRefresh,
    }),
  };
}
