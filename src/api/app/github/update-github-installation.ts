import type { IGithubInstallationVo } from './get-github-installations';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const UPDATE_GITHUB_INSTALLATION = '/base/{baseId}/github/installations/{installationRowId}';

export const updateGithubInstallation = async (
  baseId: string,
  installationRowId: string,
  body: Partial<IGithubInstallationVo>,
) => apiClient.patch<void>(urlBuilder(UPDATE_GITHUB_INSTALLATION, { baseId, installationRowId }), body);
