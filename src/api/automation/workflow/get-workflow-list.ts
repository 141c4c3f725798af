import { z } from 'zod';

import { apiClient } from '../../api-client';
import { baseParamsSchema } from '../../base/base-params';
import { looseFlagQuerySchema, withoutFalseFlags } from '../../flag-query';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { WorkflowCategory } from '../node';
import { workflowVoSchema } from './workflow';

export const GET_WORKFLOW_LIST = '/base/{baseId}/workflow';

export const getWorkflowListQuerySchema = z.object({ onlyFirst: looseFlagQuerySchema });

export const workflowListVoSchema = z.array(
  workflowVoSchema
    .pick({
      id: true,
      name: true,
      description: true,
      hasDraft: true,
      isActive: true,
      createdBy: true,
      createdTime: true,
      lastModifiedTime: true,
      lastModifiedBy: true,
    })
    .extend({
      nodes: z.array(z.object({ id: z.string(), type: z.string(), category: z.enum(WorkflowCategory) })),
    }),
);
export type IWorkflowListVo = z.infer<typeof workflowListVoSchema>;

export const getWorkflowListRoute = registerRoute({
  method: 'get',
  path: GET_WORKFLOW_LIST,
  title: 'Get project workflow 1',
  description: 'get automation workflow list in project',
  request: { params: baseParamsSchema, query: getWorkflowListQuerySchema },
  responses: { 200: jsonResponse('Successful response', workflowListVoSchema) },
  tags: ['automation'],
});

export const getWorkflowList = async (baseId: string, onlyFirst?: boolean) =>
  apiClient.get<IWorkflowListVo>(urlBuilder(GET_WORKFLOW_LIST, { baseId }), {
    params: withoutFalseFlags({ onlyFirst }),
  });
