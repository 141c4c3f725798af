import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeParamsSchema } from './base-node-params';
import { BaseNodeResourceType } from './base-node-resource-type';
import { moveBaseNodeRoSchema } from './move-base-node';

export const MOVE_BASE_NODE_CHECK = '/base/{baseId}/node/{nodeId}/move-check';

export const moveBaseNodeCheckRoSchema = moveBaseNodeRoSchema
  .pick({ targetBaseId: true, additionalNodeIds: true })
  .required({ targetBaseId: true });
export type IMoveBaseNodeCheckRo = z.infer<typeof moveBaseNodeCheckRoSchema>;

export enum MoveBaseNodeBlockerCode {
  SameBase = 'same_base',
  TargetNotFound = 'target_not_found',
  DifferentSpace = 'different_space',
  V2Mismatch = 'v2_mismatch',
  SourceNotWritable = 'source_not_writable',
  TargetNotWritable = 'target_not_writable',
  NoSourcePermission = 'no_source_permission',
  NoTargetPermission = 'no_target_permission',
  FolderNameConflict = 'folder_name_conflict',
  UnsupportedResource = 'unsupported_resource',
  PendingComputedTasks = 'pending_computed_tasks',
}

export const moveBaseNodeItemSchema = z.object({
  nodeId: z.string(),
  resourceType: z.enum(BaseNodeResourceType),
  resourceId: z.string(),
  name: z.string(),
});

export const moveBaseNodeBlockerSchema = z.object({
  code: z.enum(MoveBaseNodeBlockerCode),
  node: moveBaseNodeItemSchema.optional(),
});

/** A link field that would connect tables in two different projects after the move. */
export const moveBaseNodeCrossBaseLinkSchema = z.object({
  tableId: z.string(),
  tableName: z.string(),
  fieldId: z.string(),
  fieldName: z.string(),
  type: z.string(),
  foreignTableId: z.string(),
  foreignTableName: z.string(),
  direction: z.enum(['outgoing', 'incoming']).meta({ description: 'Seen from the moved tables' }),
});

/** A resource that stays, and depends on tables that are moved. */
export const moveBaseNodeDependentSchema = z.object({
  resourceType: z.enum(BaseNodeResourceType),
  resourceId: z.string(),
  name: z.string(),
  tableIds: z.array(z.string()),
  uncertain: z.boolean().optional(),
});

/** A node that is related to the moved ones, and could be moved with them. */
export const moveBaseNodeCandidateSchema = moveBaseNodeItemSchema.extend({
  reason: z.enum(['reference', 'link']),
  role: z
    .enum(['dependent', 'dependency'])
    .meta({ description: 'It depends on the moved nodes, or they depend on it' }),
  relatedNames: z.array(z.string()),
  relatedNodeIds: z.array(z.string()),
  depth: z.number().meta({ description: 'How many relations lie between it and the moved nodes' }),
  uncertain: z.boolean().optional(),
});

/** An app that stays, with ids of moved resources in its code. */
export const moveBaseNodeEmbeddedIdAppSchema = z.object({
  resourceId: z.string(),
  name: z.string(),
  occurrences: z.number(),
});

export const moveBaseNodeCheckVoSchema = z.object({
  allowed: z.boolean(),
  blockers: z.array(moveBaseNodeBlockerSchema),
  nodes: z.array(moveBaseNodeItemSchema),
  crossBaseLinks: z.array(moveBaseNodeCrossBaseLinkSchema),
  dependents: z.array(moveBaseNodeDependentSchema),
  candidates: z.array(moveBaseNodeCandidateSchema),
  embeddedIdApps: z.array(moveBaseNodeEmbeddedIdAppSchema),
  uninspectableApps: z.array(moveBaseNodeEmbeddedIdAppSchema),
  droppedPermissionRuleCount: z.number(),
  dependencyClosure: z.array(moveBaseNodeItemSchema),
});
export type IMoveBaseNodeCheckVo = z.infer<typeof moveBaseNodeCheckVoSchema>;

export const MoveBaseNodeCheckRoute = registerRoute({
  method: 'post',
  path: MOVE_BASE_NODE_CHECK,
  title: 'Preview moving a project node to another project',
  description:
    'Dry-run of moving a node into another project of the same space: reports blockers and side effects without changing anything.',
  request: { params: baseNodeParamsSchema, body: jsonBody(moveBaseNodeCheckRoSchema) },
  responses: { 200: jsonResponse('Move preview', moveBaseNodeCheckVoSchema) },
  tags: ['base node'],
});

export const moveBaseNodeCheck = async (baseId: string, nodeId: string, body: IMoveBaseNodeCheckRo) =>
  apiClient.post<IMoveBaseNodeCheckVo>(urlBuilder(MOVE_BASE_NODE_CHECK, { baseId, nodeId }), body);
