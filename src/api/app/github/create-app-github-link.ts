import { z } from 'zod';

import { APP_GITHUB_LINK } from './get-app-github-link';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const createAppGithubLinkRoSchema = z.object({
  installationRowId: z.string().min(1),
  repoName: z.string().min(1).max(100),
});
export type ICreateAppGithubLinkRo = z.infer<typeof createAppGithubLinkRoSchema>;

export const createAppGithubLink = async (baseId: string, appId: string, body: ICreateAppGithubLinkRo) =>
  apiClient.post<void>(urlBuilder(APP_GITHUB_LINK, { baseId, appId }), body);
