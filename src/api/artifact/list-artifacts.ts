import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import type { ArtifactType } from './artifact-type';

export const LIST_ARTIFACTS = '/artifact';

export const listArtifactsRoSchema = z.object({
  baseId: z.string().optional().meta({ description: 'Only artifacts of this base' }),
  search: z.string().optional(),
  skip: z.coerce.number().int().min(0).optional(),
  take: z.coerce.number().int().min(1).max(200).optional(),
});
export type IListArtifactsRo = z.infer<typeof listArtifactsRoSchema>;

export interface IArtifactListItem {
  artifactId?: string;
  /** Some answers have the id under this name, and no `artifactId`. */
  id?: string;
  name?: string;
  type?: ArtifactType;
}

export const listArtifactsRoute = registerRoute({
  method: 'get',
  path: LIST_ARTIFACTS,
  description: "List the current user's artifacts",
  request: { query: listArtifactsRoSchema },
  responses: { 200: { description: 'The artifacts' } },
  tags: ['artifact'],
});

export const listArtifacts = async (query?: IListArtifactsRo) =>
  apiClient.get<{ artifacts?: IArtifactListItem[] }>(LIST_ARTIFACTS, { params: query });
