import { GET_PUBLIC_SETTING, type IPublicSettingVo } from '@/api/admin/get-public-setting';
import { apiClient } from '@/api/api-client';

import { i18n } from '../i18n/i18n';
import { queryClient, isRefusal } from '../queries/query-client';
import { queryKeys } from '../queries/query-keys';

async function readSetting(serverUrl: string): Promise<IPublicSettingVo> {
  const { data } = await apiClient
    .get<IPublicSettingVo>(GET_PUBLIC_SETTING, { baseURL: `${serverUrl}/api` })
    .catch((error) => {
      throw new Error(i18n.t(isRefusal(error) ? 'login.invalidServer' : 'session.unreachableTitle'));
    });
  // Another website may answer any call with a page.
  if (typeof data !== 'object') throw new Error(i18n.t('login.invalidServer'));
  return data;
}

/** Makes sure, before the client moves there, that an Orvane server answers at an address, and gives its settings. */
export const findServer = (serverUrl: string) =>
  queryClient.fetchQuery({
    queryKey: queryKeys.publicSetting(serverUrl),
    queryFn: () => readSetting(serverUrl),
    retry: false,
  });
