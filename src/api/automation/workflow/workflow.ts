import { z } from 'zod';

import { workflowActionVoSchema } from '../action/action';
import { workflowControlVoSchema } from '../control-node';
import { workflowLogicVoSchema } from '../logic/logic';
import { workflowTriggerVoSchema } from '../trigger/trigger';

export const workflowEdgeItemSchema = z.object({ source: z.string(), target: z.string() });

export const workflowNodeSchema = z
  .union([workflowTriggerVoSchema, workflowActionVoSchema, workflowLogicVoSchema, workflowControlVoSchema])
  .meta({ type: 'object' });

/**
 * This describes what the server sends, for the API document. Don't parse answers with it: a single node that is not
 * finished yet would make the whole workflow fail.
 */
export const workflowVoSchema = z.object({
  id: z.string().meta({ description: 'a unique identifier for the workflow' }),
  baseId: z.string().meta({ description: 'the project id of the workflow' }),
  name: z.string().optional().meta({ description: 'the name of the workflow' }),
  description: z.string().nullish().meta({ description: 'description of the workflow' }),
  hasDraft: z.boolean().optional().meta({ description: 'has draft of the workflow' }),
  isActive: z.boolean().optional().meta({ description: 'is active of the workflow' }),
  edges: z.array(workflowEdgeItemSchema).meta({ description: 'edges of the nodes' }),
  nodes: z.array(workflowNodeSchema).meta({ description: 'nodes list include trigger and actions' }),
  createdBy: z.string().meta({ description: 'created by user id' }),
  createdTime: z.string().meta({ description: 'created time of the workflow' }),
  lastModifiedTime: z.string().optional().meta({ description: 'last modified time of the workflow' }),
  lastModifiedBy: z.string().optional().meta({ description: 'last modified by user id' }),
  activeUser: z
    .object({ id: z.string(), name: z.string(), email: z.string(), avatar: z.string().nullish() })
    .optional()
    .meta({ description: 'active user of the workflow' }),
  activeSnapshotId: z.string().optional().meta({ description: 'id of the currently active snapshot' }),
});
export type IWorkflowVo = z.infer<typeof workflowVoSchema>;
