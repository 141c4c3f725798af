import { type IWorkflowVo, workflowVoSchema } from './workflow';
import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_WORKFLOW_ACTIVE_SNAPSHOT = '/base/{baseId}/workflow/{workflowId}/active-snapshot';

export const getWorkflowActiveSnapshotRoute = registerRoute({
  method: 'get',
  path: GET_WORKFLOW_ACTIVE_SNAPSHOT,
  title: 'Get project workflow active snapshot',
  description:
    'Get the currently active (published) snapshot of a workflow. Returns the version that is actually running, as opposed to the draft version returned by getWorkflow.',
  request: { params: workflowParamsSchema },
  responses: { 200: jsonResponse('The active snapshot of the workflow', workflowVoSchema) },
  tags: ['automation'],
});

export const getWorkflowActiveSnapshot = async (baseId: string, workflowId: string) =>
  apiClient.get<IWorkflowVo>(urlBuilder(GET_WORKFLOW_ACTIVE_SNAPSHOT, { baseId, workflowId }));
