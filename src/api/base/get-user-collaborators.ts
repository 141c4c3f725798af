import { z } from 'zod';

import { apiClient } from '../api-client';
import { withoutFalseFlags } from '../flag-query';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const BASE_COLLABORATE_LIST_USER = '/base/{baseId}/collaborators/users';

export const listBaseCollaboratorUserRoSchema = z.object({
  search: z.string().optional(),
  skip: z.coerce.number().optional(),
  take: z.coerce.number().optional(),
  includeSystem: z.coerce.boolean().optional().meta({ description: 'Also system users; "false" reads as yes' }),
  orderBy: z.enum(['desc', 'asc']).optional(),
});
export type IListBaseCollaboratorUserRo = z.infer<typeof listBaseCollaboratorUserRoSchema>;

export const itemBaseCollaboratorUserSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().nullish(),
});
export type IItemBaseCollaboratorUser = z.infer<typeof itemBaseCollaboratorUserSchema>;

export const listBaseCollaboratorUserVoSchema = z.object({
  users: z.array(itemBaseCollaboratorUserSchema),
  total: z.number(),
});
export type IListBaseCollaboratorUserVo = z.infer<typeof listBaseCollaboratorUserVoSchema>;

export const ListBaseCollaboratorUserRoute = registerRoute({
  method: 'get',
  path: BASE_COLLABORATE_LIST_USER,
  title: 'List project collaborator users',
  summary: 'Get project collaborator user list',
  description: 'List the users that work in a project, without departments.',
  request: { params: baseParamsSchema, query: listBaseCollaboratorUserRoSchema },
  responses: { 200: jsonResponse('The users', listBaseCollaboratorUserVoSchema) },
  tags: ['base'],
});

export const getUserCollaborators = async (baseId: string, query?: IListBaseCollaboratorUserRo) =>
  apiClient.get<IListBaseCollaboratorUserVo>(urlBuilder(BASE_COLLABORATE_LIST_USER, { baseId }), {
    params: withoutFalseFlags(query),
  });
