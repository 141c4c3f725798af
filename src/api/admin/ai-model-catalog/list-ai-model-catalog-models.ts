import { z } from 'zod';

import { apiClient } from '../../api-client';

export const LIST_AI_MODEL_CATALOG_MODELS = '/admin/ai/model-catalog/models';

export const aiModelCatalogModelSchema = z.object({
  modelKey: z.string(),
  label: z.string(),
  type: z.string(),
  providerName: z.string(),
});

export const listAiModelCatalogModels = async (query: Record<string, unknown>) =>
  apiClient.get<unknown>(LIST_AI_MODEL_CATALOG_MODELS, { params: query });
