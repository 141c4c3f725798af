import { apiClient } from '../api-client';
import type { IWorkflowVo } from '../automation/workflow/workflow';
import type { IWorkflowRo } from '../automation/workflow/workflow-body';
import { urlBuilder } from '../url';

/**
 * Creates a workflow. This file has no schemas, so that callers don't load those of all workflows. The route record is
 * in `automation`.
 */
export const createWorkflow = async (baseId: string, body: IWorkflowRo) =>
  apiClient.post<IWorkflowVo>(urlBuilder('/base/{baseId}/workflow', { baseId }), body);
