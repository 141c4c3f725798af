import { z } from 'zod';

import { ResourceType } from '../resource-type';

/** A message part that only the server writes and reads. */
export const SERVER_CONTEXT_PART_TYPE = 'data-server-context';

export enum ToolInvocationName {
  KnowledgeTool = 'knowledge-tool',
}

export const chatAttachmentSchema = z.object({
  path: z.string().meta({ description: 'Where the file is stored' }),
  sandboxPath: z.string().optional().meta({ description: "Where the file lies in the agent's sandbox" }),
  name: z.string(),
  mimetype: z.string(),
  size: z.number().meta({ description: 'In bytes' }),
  token: z.string(),
  presignedUrl: z.string().optional(),
});
export type IChatAttachment = z.infer<typeof chatAttachmentSchema>;

export const gridSelectionSchema = z.object({
  rows: z.tuple([z.number(), z.number()]).meta({ description: 'First and last row, counted from 0, both included' }),
});
export type IGridSelection = z.infer<typeof gridSelectionSchema>;

export const resourceContextSchema = z.object({
  type: z
    .enum(ResourceType)
    .extract(['Table', 'Workflow', 'App', 'Dashboard', 'Routine'])
    .meta({ description: 'The kind of resource' }),
  id: z.string(),
  name: z.string().optional(),
  permission: z.enum(['viewer', 'editor']).optional().meta({ description: 'What the user may do with the resource' }),
  meta: z.unknown().optional().meta({ description: 'For a table view it may hold its selected ranges as `selection`' }),
});
export type IResourceContext = z.infer<typeof resourceContextSchema>;

/** An element that the user picked in the live preview of an app. */
export const selectedElementSchema = z.object({
  id: z.string().meta({ description: 'What the "@el" markers in the message refer to' }),
  label: z.string(),
  tagName: z.string(),
  text: z.string(),
  className: z.string().meta({ description: "As written in the app's source" }),
  elementId: z.string().nullable().meta({ description: "The element's own id attribute" }),
  attributes: z.record(z.string(), z.string()),
  domPath: z.string(),
  sourceLoc: z.string().nullish().meta({ description: 'file:line:col' }),
  sourceChain: z
    .array(z.string())
    .optional()
    .meta({ description: 'Where the enclosing elements stand: definition site first, then call site' }),
});
export type ISelectedElement = z.infer<typeof selectedElementSchema>;

const contextMembers = {
  activeTab: resourceContextSchema.optional().meta({ description: 'The resource that the user has open' }),
  resources: z
    .array(resourceContextSchema)
    .optional()
    .meta({ description: 'The resources that the user picked as context' }),
  selectedElements: z.array(selectedElementSchema).optional(),
  workflowId: z.string().optional(),
  actionId: z.string().optional().meta({ description: 'The action of the workflow that the user works on' }),
};

export const chatContextSchema = z.object({
  ...contextMembers,
  selection: z.array(gridSelectionSchema).optional(),
  attachments: z.array(chatAttachmentSchema).optional(),
  timeZone: z.string().optional(),
});
export type IChatContext = z.infer<typeof chatContextSchema>;

/** The data of a "data-context" part, with which every message of a user begins. */
export const dataContextPartDataSchema = z.object({
  baseId: z.string(),
  user: z.object({ id: z.string(), name: z.string().optional(), email: z.string().optional() }).optional(),
  time: z.string().meta({ description: 'When the message was sent' }),
  timeZone: z.string(),
  ...contextMembers,
});
export type IDataContextPartData = z.infer<typeof dataContextPartDataSchema>;

export const dataAttachmentsPartDataSchema = z.object({ attachments: z.array(chatAttachmentSchema) });
export type IDataAttachmentsPartData = z.infer<typeof dataAttachmentsPartDataSchema>;

export const dataSelectionSchema = z.object({ id: z.string(), type: z.string(), label: z.string() });
export type IDataSelection = z.infer<typeof dataSelectionSchema>;

export const dataSelectionsPartDataSchema = z.object({ selections: z.array(dataSelectionSchema) });
export type IDataSelectionsPartData = z.infer<typeof dataSelectionsPartDataSchema>;
