import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { type ITestResult, testResultSchema } from '../test-result';
import { workflowParamsSchema } from './workflow-params';

export const TEST_WORKFLOW_NODE = '/base/{baseId}/workflow/{workflowId}/test/{nodeId}';

export const testWorkflowNodeRoSchema = z
  .object({
    recordId: z.string().optional().meta({ description: 'the record id to test' }),
    sideEffect: z.boolean().optional().meta({ description: 'whether to test with side effect' }),
    withDependency: z.boolean().optional().meta({ description: 'whether to test with dependency' }),
  })
  .catchall(z.any())
  .optional();
export type ITestWorkflowNodeRo = z.infer<typeof testWorkflowNodeRoSchema>;

export const testWorkflowNodeRoute = registerRoute({
  method: 'post',
  path: TEST_WORKFLOW_NODE,
  title: 'Post project workflow test',
  description:
    'Test an automation workflow node. A connector event trigger tests on the event it last saw; with none yet it listens for its next real event instead and that event becomes its test result (the connector event status endpoint reports the window).',
  request: { params: workflowParamsSchema.extend({ nodeId: z.string() }), body: jsonBody(testWorkflowNodeRoSchema) },
  responses: { 200: jsonResponse('Successful updated', testResultSchema) },
  tags: ['automation'],
});

export const testWorkflowNode = async (
  baseId: string,
  workflowId: string,
  nodeId: string,
  body?: ITestWorkflowNodeRo,
) => apiClient.post<ITestResult>(urlBuilder(TEST_WORKFLOW_NODE, { baseId, workflowId, nodeId }), body);
