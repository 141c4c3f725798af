import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CREATE_ARTIFACT_RENDER_TOKEN = '/artifact/{artifactId}/render-token';

export const createArtifactRenderTokenRoSchema = z.object({ version: z.number().int().min(1).optional() });
export type ICreateArtifactRenderTokenRo = z.infer<typeof createArtifactRenderTokenRoSchema>;

export const createArtifactRenderTokenRoute = registerRoute({
  method: 'post',
  path: CREATE_ARTIFACT_RENDER_TOKEN,
  description: 'Mint a short-lived token with which a sandboxed frame loads the artifact',
  request: { params: z.object({ artifactId: z.string() }), body: jsonBody(createArtifactRenderTokenRoSchema) },
  responses: { 201: { description: 'The render token' } },
  tags: ['artifact'],
});

export const createArtifactRenderToken = async (artifactId: string, body: ICreateArtifactRenderTokenRo = {}) =>
  apiClient.post<unknown>(urlBuilder(CREATE_ARTIFACT_RENDER_TOKEN, { artifactId }), body);
