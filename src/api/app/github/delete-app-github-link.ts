import { APP_GITHUB_LINK } from './get-app-github-link';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const deleteAppGithubLink = async (baseId: string, appId: string) =>
  apiClient.delete<void>(urlBuilder(APP_GITHUB_LINK, { baseId, appId }));
