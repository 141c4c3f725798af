import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createArtifactRenderTokenRoSchema } from './create-artifact-render-token';

export const GET_SHARE_ARTIFACT = '/share/{shareId}/artifact';
export const SHARE_ARTIFACT_AUTH = '/share/{shareId}/artifact/auth';
export const SHARE_ARTIFACT_RENDER_TOKEN = '/share/{shareId}/artifact/render-token';

export const shareArtifactAuthRoSchema = z.object({ password: z.string().min(1) });
export type IShareArtifactAuthRo = z.infer<typeof shareArtifactAuthRoSchema>;

export const shareArtifactRenderTokenRoSchema = createArtifactRenderTokenRoSchema;
export type IShareArtifactRenderTokenRo = z.infer<typeof shareArtifactRenderTokenRoSchema>;

const params = z.object({ shareId: z.string() });

export const getShareArtifactRoute = registerRoute({
  method: 'get',
  path: GET_SHARE_ARTIFACT,
  description: "Get a shared artifact's metadata. The share's scope and password hold for every request.",
  request: { params },
  responses: { 200: { description: "The artifact's metadata" } },
  tags: ['artifact'],
});

export const shareArtifactAuthRoute = registerRoute({
  method: 'post',
  path: SHARE_ARTIFACT_AUTH,
  description: 'Check the password of a protected share and set the share cookie',
  request: { params, body: jsonBody(shareArtifactAuthRoSchema) },
  responses: { 200: { description: 'The password is right' } },
  tags: ['artifact'],
});

export const shareArtifactRenderTokenRoute = registerRoute({
  method: 'post',
  path: SHARE_ARTIFACT_RENDER_TOKEN,
  description: 'Mint a render token that is bound to the share, while the share is enabled and has not expired',
  request: { params, body: jsonBody(shareArtifactRenderTokenRoSchema) },
  responses: { 201: { description: 'The render token' } },
  tags: ['artifact'],
});

export const getShareArtifact = async (shareId: string) =>
  apiClient.get<unknown>(urlBuilder(GET_SHARE_ARTIFACT, { shareId }));

export const authShareArtifact = async (shareId: string, body: IShareArtifactAuthRo) =>
  apiClient.post<void>(urlBuilder(SHARE_ARTIFACT_AUTH, { shareId }), body);

export const createShareArtifactRenderToken = async (shareId: string, body: IShareArtifactRenderTokenRo = {}) =>
  apiClient.post<unknown>(urlBuilder(SHARE_ARTIFACT_RENDER_TOKEN, { shareId }), body);
