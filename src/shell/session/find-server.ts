import { GET_PUBLIC_SETTING, type IPublicSettingVo } from '@/api/admin/get-public-setting';
import { apiClient } from '@/api/api-client';
import { isFromWebPage } from '@/api/refuse-web-page';

import { getErrorStatus } from '../error-message';
import { i18n } from '../i18n/i18n';
import { queryClient } from '../queries/query-client';
import { queryKeys } from '../queries/query-keys';
import { isValidServerUrl, normalizeServerUrl } from '../server-url';
import { readPublicSetting } from './public-setting';

async function readSetting(serverUrl: string): Promise<Partial<IPublicSettingVo>> {
  const { data, status } = await apiClient.get<IPublicSettingVo>(GET_PUBLIC_SETTING, {
    baseURL: `${serverUrl}/api`,
    // A stranger who wants a password says nothing about the session here.
    validateStatus: (code) => code < 300 || code === 401,
  });
  return readPublicSetting(status === 401 ? undefined : data);
}

/**
 * Makes sure, before the client moves there, that a server answers at an address, and gives its settings. One that can't tell
 * them may have a page to sign in on all the same. An address that makes no sense is refused by the move itself.
 */
export async function findServer(address: string): Promise<Partial<IPublicSettingVo> | undefined> {
  const serverUrl = normalizeServerUrl(address);
  if (!serverUrl || !isValidServerUrl(address)) return undefined;
  try {
    return await queryClient.fetchQuery({
      queryKey: queryKeys.publicSetting(serverUrl),
      queryFn: () => readSetting(serverUrl),
      retry: false,
    });
  } catch (error) {
    const status = getErrorStatus(error);
    if (isFromWebPage(error) || status === 404) throw new Error(i18n.t('login.invalidServer'));
    if (!status) throw new Error(i18n.t('session.unreachableTitle'));
    return {};
  }
}
