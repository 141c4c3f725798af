import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_GITHUB_LINK = '/base/{baseId}/app/{appId}/github/link';

export const githubSyncStatusSchema = z.enum(['active', 'syncing', 'paused', 'conflict', 'error']);
export type IGithubSyncStatus = z.infer<typeof githubSyncStatusSchema>;

/** The repository in which the code of an app is kept. */
export const appGithubLinkVoSchema = z.object({
  repoFullName: z.string().meta({ description: 'With its owner' }),
  repoUrl: z.string(),
  syncStatus: githubSyncStatusSchema,
  lastError: z.string().nullable(),
});
export type IAppGithubLinkVo = z.infer<typeof appGithubLinkVoSchema>;

export const getAppGithubLink = async (baseId: string, appId: string) =>
  apiClient.get<IAppGithubLinkVo | null>(urlBuilder(APP_GITHUB_LINK, { baseId, appId }));
