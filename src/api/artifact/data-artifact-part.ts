import { z } from 'zod';

import { ArtifactStatus, artifactTypeSchema } from './artifact-type';

export const DATA_ARTIFACT_PART_TYPE = 'data-artifact';

export const dataArtifactPartDataSchema = z.object({
  artifactId: z.string(),
  version: z.number().int().positive(),
  type: artifactTypeSchema,
  name: z.string(),
  status: z.enum(ArtifactStatus),
});
export type IDataArtifactPartData = z.infer<typeof dataArtifactPartDataSchema>;
