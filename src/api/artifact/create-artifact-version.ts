import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createArtifactRoSchema } from './create-artifact';

export const CREATE_ARTIFACT_VERSION = '/artifact/{artifactId}/versions';

export const createArtifactVersionRoSchema = createArtifactRoSchema
  .pick({ content: true, name: true })
  .partial({ name: true });
export type ICreateArtifactVersionRo = z.infer<typeof createArtifactVersionRoSchema>;

export const createArtifactVersionRoute = registerRoute({
  method: 'post',
  path: CREATE_ARTIFACT_VERSION,
  description: 'Append a new version, which never changes again',
  request: { params: z.object({ artifactId: z.string() }), body: jsonBody(createArtifactVersionRoSchema) },
  responses: { 201: { description: 'Version created' } },
  tags: ['artifact'],
});

export const createArtifactVersion = async (artifactId: string, body: ICreateArtifactVersionRo) =>
  apiClient.post<unknown>(urlBuilder(CREATE_ARTIFACT_VERSION, { artifactId }), body);
