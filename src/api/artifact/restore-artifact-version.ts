import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const RESTORE_ARTIFACT_VERSION = '/artifact/{artifactId}/versions/{version}/restore';

export const restoreArtifactVersionRoute = registerRoute({
  method: 'post',
  path: RESTORE_ARTIFACT_VERSION,
  description: 'Copy a version as the new head; the versions in between stay',
  request: { params: z.object({ artifactId: z.string(), version: z.string() }) },
  responses: { 201: { description: 'Version restored' } },
  tags: ['artifact'],
});

export const restoreArtifactVersion = async (artifactId: string, version: number | string) =>
  apiClient.post<unknown>(urlBuilder(RESTORE_ARTIFACT_VERSION, { artifactId, version }));
