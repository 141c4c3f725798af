import { apiClient } from '../api-client';
import type { IWorkflowVo } from '../automation/workflow/workflow';
import type { IWorkflowRo } from '../automation/workflow/workflow-body';
import { urlBuilder } from '../url';

/** The call alone, for those who need no schemas of workflows. Its route record is in `automation`. */
export const createWorkflow = async (baseId: string, body: IWorkflowRo) =>
  apiClient.post<IWorkflowVo>(urlBuilder('/base/{baseId}/workflow', { baseId }), body);
