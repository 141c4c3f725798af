import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const GET_GITHUB_INSTALLATIONS = '/base/{baseId}/github/installations';

/** A GitHub account that has given the platform access to its repositories. */
export const githubInstallationVoSchema = z.object({
  id: z.string().meta({ description: 'What other calls name `installationRowId`' }),
  accountLogin: z.string(),
  accountType: z.enum(['User', 'Organization']),
  allowMemberAccess: z.boolean(),
  createdBy: z.string(),
});
export type IGithubInstallationVo = z.infer<typeof githubInstallationVoSchema>;

export const getGithubInstallations = async (baseId: string) =>
  apiClient.get<IGithubInstallationVo[]>(urlBuilder(GET_GITHUB_INSTALLATIONS, { baseId }));
