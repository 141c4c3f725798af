import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const ARTIFACT_SHARE = '/artifact/{artifactId}/share';
export const ROTATE_ARTIFACT_SHARE = '/artifact/{artifactId}/share/rotate';

/** Who may open the link. */
export enum ArtifactShareScope {
  /** The members of the artifact's space. */
  Space = 'space',
  Public = 'public',
}

export const upsertArtifactShareRoSchema = z.object({
  scope: z.enum(ArtifactShareScope).optional(),
  password: z.string().min(1).max(128).nullish().meta({ description: 'Null removes the password' }),
  expiresAt: z.iso.datetime().nullish().meta({ description: 'In UTC; null for a link that never expires' }),
  enabled: z.boolean().optional(),
});
export type IUpsertArtifactShareRo = z.infer<typeof upsertArtifactShareRoSchema>;

const params = z.object({ artifactId: z.string() });

export const upsertArtifactShareRoute = registerRoute({
  method: 'put',
  path: ARTIFACT_SHARE,
  description: 'Share an artifact or change how it is shared. Until this is called, it is not shared.',
  request: { params, body: jsonBody(upsertArtifactShareRoSchema) },
  responses: { 200: { description: 'The share' } },
  tags: ['artifact'],
});

export const getArtifactShareRoute = registerRoute({
  method: 'get',
  path: ARTIFACT_SHARE,
  description: 'Get how an artifact is shared; for its owner only',
  request: { params },
  responses: { 200: { description: 'The share' } },
  tags: ['artifact'],
});

export const disableArtifactShareRoute = registerRoute({
  method: 'delete',
  path: ARTIFACT_SHARE,
  description: 'Stop sharing an artifact. Every link, short links included, stops resolving at once.',
  request: { params },
  responses: { 200: { description: 'Sharing switched off' } },
  tags: ['artifact'],
});

export const rotateArtifactShareRoute = registerRoute({
  method: 'post',
  path: ROTATE_ARTIFACT_SHARE,
  description: 'Give the share a new id. Every link issued before stops working at once.',
  request: { params },
  responses: { 201: { description: 'The share with its new id' } },
  tags: ['artifact'],
});

export const upsertArtifactShare = async (artifactId: string, body: IUpsertArtifactShareRo) =>
  apiClient.put<unknown>(urlBuilder(ARTIFACT_SHARE, { artifactId }), body);

export const getArtifactShare = async (artifactId: string) =>
  apiClient.get<unknown>(urlBuilder(ARTIFACT_SHARE, { artifactId }));

export const disableArtifactShare = async (artifactId: string) =>
  apiClient.delete<void>(urlBuilder(ARTIFACT_SHARE, { artifactId }));

export const rotateArtifactShare = async (artifactId: string) =>
  apiClient.post<unknown>(urlBuilder(ROTATE_ARTIFACT_SHARE, { artifactId }));
