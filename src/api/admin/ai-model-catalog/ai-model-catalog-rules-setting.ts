import type { IAiModelCatalogRules } from './catalog-rules';
import { apiClient } from '../../api-client';

export const AI_MODEL_CATALOG_RULES = '/admin/ai/model-catalog/rules';

export const getAiModelCatalogRules = async () => apiClient.get<IAiModelCatalogRules>(AI_MODEL_CATALOG_RULES);

export const updateAiModelCatalogRules = async (rules: IAiModelCatalogRules) =>
  apiClient.put<unknown>(AI_MODEL_CATALOG_RULES, rules);
