import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { LLMProviderType } from './llm-provider';
import { chatModelAbilitySchema } from './model-ability';
import { testableProviderSchema } from './testable-provider';

export const BATCH_TEST_LLM = '/admin/setting/batch-test-llm';

export const batchTestLLMRoSchema = z.object({ providers: z.array(testableProviderSchema).optional() }).optional();
export type IBatchTestLLMRo = z.input<typeof batchTestLLMRoSchema>;

export const modelTestResultSchema = z.object({
  modelKey: z.string(),
  providerName: z.string(),
  providerType: z.enum(LLMProviderType),
  model: z.string(),
  success: z.boolean(),
  error: z.string().optional(),
  ability: chatModelAbilitySchema.optional(),
});

export const batchTestLLMVoSchema = z.object({
  totalModels: z.number(),
  testedModels: z.number(),
  successCount: z.number(),
  failedCount: z.number(),
  results: z.array(modelTestResultSchema),
});
export type IBatchTestLLMVo = z.infer<typeof batchTestLLMVoSchema>;

export const BatchTestLLMRoute = registerRoute({
  method: 'post',
  path: BATCH_TEST_LLM,
  description: 'Batch test all configured LLM models to verify compatibility with AI field features',
  request: { body: jsonBody(batchTestLLMRoSchema) },
  responses: { 200: jsonResponse('Batch test results', batchTestLLMVoSchema) },
  tags: ['admin', 'setting'],
});

export const batchTestLLM = async (body?: IBatchTestLLMRo | null) =>
  (await apiClient.post<IBatchTestLLMVo>(BATCH_TEST_LLM, body ?? {})).data;
