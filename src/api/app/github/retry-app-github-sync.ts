import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_GITHUB_LINK_RETRY = '/base/{baseId}/app/{appId}/github/link/retry';

export const retryAppGithubSync = async (baseId: string, appId: string) =>
  apiClient.post<void>(urlBuilder(APP_GITHUB_LINK_RETRY, { baseId, appId }));
