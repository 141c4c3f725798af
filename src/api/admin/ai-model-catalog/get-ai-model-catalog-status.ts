import { z } from 'zod';

import { apiClient } from '../../api-client';

export const GET_AI_MODEL_CATALOG_STATUS = '/admin/ai/model-catalog';

/** The source from which the models of a provider were read. */
export const aiModelCatalogSourceSchema = z.enum(['remote', 'cache', 'builtin']);

export const aiModelCatalogStatusSchema = z.object({
  indexFetchedAt: z.number().nullable(),
  remoteSync: z.boolean(),
  failures: z.number(),
  autoDisabledAt: z.number().nullable().meta({ description: 'When the server gave up fetching the remote index' }),
  builtinGeneratedAt: z.number().nullable(),
  providers: z.array(
    z.object({
      id: z.string(),
      models: z.number(),
      fetchedAt: z.number().nullable(),
      source: aiModelCatalogSourceSchema,
    }),
  ),
});
export type IAiModelCatalogStatus = z.infer<typeof aiModelCatalogStatusSchema>;

export const getAiModelCatalogStatus = async () => apiClient.get<IAiModelCatalogStatus>(GET_AI_MODEL_CATALOG_STATUS);
