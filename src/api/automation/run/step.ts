import { z } from 'zod';

import { testResultSchema } from '../test-result';

export enum WorkflowRunningStatus {
  Success = 'success',
  Failed = 'failed',
  Running = 'running',
  Canceled = 'canceled',
  Pending = 'pending',
}

/** A node that a run of a workflow executed. */
export const stepSchema = z.object({
  id: z.string().meta({ description: 'id of the step' }),
  status: z.enum(WorkflowRunningStatus).meta({ description: 'status of the step' }),
  nodeId: z.string().meta({ description: 'id of the node' }),
  nodeType: z.string().meta({ description: 'type of the node' }),
  nodeName: z.string().optional().meta({ description: 'node name' }),
  nodeCategory: z.string().meta({ description: 'node category' }),
  createdTime: z.string().meta({ description: 'time when the step was created' }),
  testedTime: z.string().optional().meta({ description: 'time when the node was tested' }),
  ...testResultSchema.omit({ createdTime: true }).shape,
});
