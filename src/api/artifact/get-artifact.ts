import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_ARTIFACT = '/artifact/{artifactId}';

export const getArtifactRoute = registerRoute({
  method: 'get',
  path: GET_ARTIFACT,
  description: "Get an artifact's metadata",
  request: { params: z.object({ artifactId: z.string() }) },
  responses: { 200: { description: "The artifact's metadata" } },
  tags: ['artifact'],
});

export const getArtifact = async (artifactId: string) =>
  apiClient.get<unknown>(urlBuilder(GET_ARTIFACT, { artifactId }));
