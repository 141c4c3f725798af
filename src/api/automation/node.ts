import { z } from 'zod';

import { testResultSchema } from './test-result';
import { workflowVariablesSchema } from './workflow-variable';

export enum WorkflowCategory {
  Logic = 'logic',
  Trigger = 'trigger',
  Action = 'action',
  Control = 'control',
}

export enum NodeStatus {
  Ready = 'ready',
  /** Never tested, or its last test failed. */
  NeedTest = 'needTest',
  /** Changed after its last test. */
  Outdated = 'outdated',
  /** Its configuration does not fit its type. */
  Invalid = 'invalid',
}

export const updateWorkflowNodeRoSchema = z.object({
  name: z.string().optional().meta({ description: 'name of the node' }),
  description: z.string().optional().meta({ description: 'description of the node' }),
  config: z.any().optional().meta({ description: 'node configuration' }),
});
export type IUpdateWorkflowNodeRo = z.infer<typeof updateWorkflowNodeRoSchema>;

export const createWorkflowNodeRoSchema = updateWorkflowNodeRoSchema.extend({
  parentNodeId: z.string().meta({ description: 'witch node this the parent, if not provided, it is a root node' }),
});

const nodeTimeSchema = z.union([z.string(), z.date().transform((time) => time.toISOString())]);

/** The properties that all nodes have. Each kind of node allows only its own category, types and configuration. */
export const workflowNodeBaseSchema = updateWorkflowNodeRoSchema.extend({
  id: z.string().meta({ description: 'node id' }),
  category: z.enum(WorkflowCategory).meta({ description: 'category of the node' }),
  testResult: testResultSchema.optional().meta({ description: 'action test result' }),
  outputVariables: workflowVariablesSchema.optional().meta({ type: 'object', description: 'output variables' }),
  inputVariables: workflowVariablesSchema.optional().meta({ type: 'object', description: 'input variables' }),
  createdTime: nodeTimeSchema.meta({ type: 'string', description: 'created time' }),
  lastModifiedTime: nodeTimeSchema.optional().meta({ type: 'string', description: 'last modified time' }),
});
