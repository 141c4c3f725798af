import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { chatModelAbilitySchema, chatModelAbilityType } from './model-ability';
import { testableProviderSchema } from './testable-provider';

export const TEST_LLM = '/admin/setting/test-llm';

export const testLLMRoSchema = testableProviderSchema.omit({ isInstance: true }).extend({
  modelKey: z.string().optional().meta({ description: 'The model to test' }),
  ability: z.array(chatModelAbilityType).optional().meta({ description: 'The abilities to test' }),
  testImageGeneration: z.boolean().optional(),
  testImageToImage: z.boolean().optional(),
});
export type ITestLLMRo = z.input<typeof testLLMRoSchema>;

export const testLLMVoSchema = z.object({
  success: z.boolean(),
  response: z.string().optional(),
  ability: chatModelAbilitySchema.optional(),
});
export type ITestLLMVo = z.infer<typeof testLLMVoSchema>;

export const TestLLMRoute = registerRoute({
  method: 'post',
  path: TEST_LLM,
  description: 'Test LLM provider configuration',
  request: { body: jsonBody(testLLMRoSchema) },
  responses: { 200: jsonResponse('Test result', testLLMVoSchema) },
  tags: ['admin', 'setting'],
});

export const testLLM = async (body: ITestLLMRo) => (await apiClient.post<ITestLLMVo>(TEST_LLM, body)).data;
