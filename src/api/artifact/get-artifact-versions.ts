import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_ARTIFACT_VERSIONS = '/artifact/{artifactId}/versions';

export const getArtifactVersionsRoute = registerRoute({
  method: 'get',
  path: GET_ARTIFACT_VERSIONS,
  description: "List an artifact's versions, the newest first",
  request: { params: z.object({ artifactId: z.string() }) },
  responses: { 200: { description: 'The versions' } },
  tags: ['artifact'],
});

export const getArtifactVersions = async (artifactId: string) =>
  apiClient.get<unknown>(urlBuilder(GET_ARTIFACT_VERSIONS, { artifactId }));
