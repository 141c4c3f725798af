import { GET_PUBLIC_SETTING, type IPublicSettingVo } from '@/api/admin/get-public-setting';
import { apiClient } from '@/api/api-client';
import { isFromWebPage } from '@/api/refuse-web-page';

import { getErrorStatus } from '../error-message';
import { i18n } from '../i18n/i18n';
import { queryClient } from '../queries/query-client';
import { queryKeys } from '../queries/query-keys';
import { isValidServerUrl, normalizeServerUrl } from '../server-url';
import { invalidServer } from './invalid-server';
import { readPublicSetting } from './public-setting';

async function readSetting(serverUrl: string): Promise<Partial<IPublicSettingVo>> {
  const { data, status } = await apiClient.get<IPublicSettingVo>(GET_PUBLIC_SETTING, {
    baseURL: `${serverUrl}/api`,
    // Some servers ask strangers for a password here. That does not mean that the session has ended.
    validateStatus: (code) => code < 300 || code === 401,
  });
  return readPublicSetting(status === 401 ? undefined : data);
}

/**
 * Makes sure that there is a server at an address, before the client moves to it, and gives the server's settings. A server
 * that can't tell its settings may still have a sign-in page, so it counts. With `isStrict`, one that knows of no settings does
 * not: the address may be mistyped. An invalid address is not checked here, as the move itself refuses it.
 */
export async function findServer(address: string, isStrict = false): Promise<Partial<IPublicSettingVo> | undefined> {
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
    if (status && !isStrict) return {};
    if (isFromWebPage(error) || status === 404) throw invalidServer();
    if (!status) throw new Error(i18n.t('session.unreachableTitle'));
    return {};
  }
}
