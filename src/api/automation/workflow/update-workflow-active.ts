import { z } from 'zod';

import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_WORKFLOW_ACTIVE = '/base/{baseId}/workflow/{workflowId}/active';

export enum ActiveWorkflowMethod {
  /** Switches the workflow on. If it has a draft, the draft is applied first. */
  Activate = 'activate',
  Deactivate = 'deactivate',
  /** Drops the draft and goes back to the last active version. */
  Discard = 'discard',
}

export const updateActiveWorkflowRo = z.object({ method: z.enum(ActiveWorkflowMethod) });

export const updateWorkflowActiveRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW_ACTIVE,
  title: 'Put project workflow active',
  description: 'active or inactive a automation workflow',
  request: { params: workflowParamsSchema, body: jsonBody(updateActiveWorkflowRo) },
  responses: { 200: { description: 'Successful updated' } },
  tags: ['automation'],
});

export const updateWorkflowActive = async (baseId: string, workflowId: string, method: ActiveWorkflowMethod) =>
  apiClient.put<void>(urlBuilder(UPDATE_WORKFLOW_ACTIVE, { baseId, workflowId }), { method });
