import { queryOptions } from '@tanstack/react-query';

import { getApp, type IGetAppVo } from '@/api/app/get-app';
import { queryKeys } from '@/shell/queries/query-keys';

/** The agent may change an app at any time. */
export const APP_FRESH_MS = 5_000;

/** An app as its builders see it. */
export type AppRecord = Omit<IGetAppVo, 'accessToken'>;

/** Leaves out the tokens that open the data of the app: no screen needs them, and the query cache is stored on the device. */
function withoutTokens({ accessToken: _, metaData, ...app }: IGetAppVo): AppRecord {
  return { ...app, metaData: { ...metaData, projectToken: undefined } };
}

export const appQuery = (baseId: string, appId: string) =>
  queryOptions({
    queryKey: queryKeys.app(baseId, appId),
    queryFn: async () => withoutTokens((await getApp(baseId, appId)).data),
    staleTime: APP_FRESH_MS,
  });
