import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { CollaboratorType } from '../space/collaborator-type';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';
import { baseV2StatusSchema } from './base-v2-status';

export const GET_BASE = '/base/{baseId}';

/** A base in the form in which lists have it. */
export const getBaseItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  spaceId: z.string(),
  icon: z.string().nullable(),
  role: roleSchema.meta({ description: "The caller's role in the project" }),
  collaboratorType: z.enum(CollaboratorType).optional().meta({
    description: 'Whether the caller reaches the project through its space or was invited to it alone',
  }),
  restrictedAuthority: z.boolean().optional(),
  enabledAuthority: z.boolean().optional(),
  lastModifiedTime: z.string().nullish(),
  createdTime: z.string().nullish(),
  createdBy: z.string(),
  personalOrder: z.number().optional().meta({ description: "The place in the caller's own order of the space" }),
  template: z.object({ id: z.string(), headers: z.string() }).optional(),
  createdUser: z.object({ id: z.string(), name: z.string(), avatar: z.string().nullish() }).optional(),
  isCanary: z.boolean().optional(),
  v2Status: baseV2StatusSchema.optional(),
  isShared: z.boolean().optional(),
});
export type IGetBaseItem = z.infer<typeof getBaseItemSchema>;

export const getBaseVoSchema = getBaseItemSchema;
export type IGetBaseVo = IGetBaseItem;

export const GetBaseRoute = registerRoute({
  method: 'get',
  path: GET_BASE,
  title: 'Get project',
  description: 'Retrieve a project by its ID.',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('The project', getBaseVoSchema) },
  tags: ['base'],
});

export const getBaseById = async (baseId: string) => apiClient.get<IGetBaseVo>(urlBuilder(GET_BASE, { baseId }));
