import type { ITestLLMRo, ITestLLMVo } from '../../admin/test-llm';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const TEST_INTEGRATION_LLM = '/space/{spaceId}/test-llm';

/** Tests the settings of a provider before they are saved. */
export const testIntegrationLLM = async (spaceId: string, body: ITestLLMRo) =>
  (await apiClient.post<ITestLLMVo>(urlBuilder(TEST_INTEGRATION_LLM, { spaceId }), body)).data;
