import { apiClient } from '../../api-client';

export const REFRESH_AI_MODEL_CATALOG = '/admin/ai/model-catalog/refresh';

export const refreshAiModelCatalog = async () => apiClient.post<unknown>(REFRESH_AI_MODEL_CATALOG);
