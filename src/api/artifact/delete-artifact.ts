import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_ARTIFACT = '/artifact/{artifactId}';

export const deleteArtifactRoute = registerRoute({
  method: 'delete',
  path: DELETE_ARTIFACT,
  description: 'Delete an artifact softly: it can no longer be rendered, and its shares stop resolving',
  request: { params: z.object({ artifactId: z.string() }) },
  responses: { 200: { description: 'Artifact deleted' } },
  tags: ['artifact'],
});

export const deleteArtifact = async (artifactId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_ARTIFACT, { artifactId }));
