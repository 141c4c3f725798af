import { z } from 'zod';

import { type ITestWorkflowNodeRo, testWorkflowNodeRoSchema } from './test-workflow-node';
import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const TEST_WORKFLOW_ALL = '/base/{baseId}/workflow/{workflowId}/test-all';

export const testWorkflowAllRoute = registerRoute({
  method: 'post',
  path: TEST_WORKFLOW_ALL,
  title: 'Post project workflow test all',
  description: 'test a automation workflow all',
  request: { params: workflowParamsSchema, body: jsonBody(testWorkflowNodeRoSchema) },
  responses: { 200: jsonResponse('Successful updated', z.boolean()) },
  tags: ['automation'],
});

export const testWorkflowAll = async (baseId: string, workflowId: string, body?: ITestWorkflowNodeRo) =>
  apiClient.post<boolean>(urlBuilder(TEST_WORKFLOW_ALL, { baseId, workflowId }), body);
