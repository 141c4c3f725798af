import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { withoutFalseFlags } from '../flag-query';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { CollaboratorType, PrincipalType } from './collaborator-type';
import { spaceParamsSchema } from './space-params';

export const SPACE_COLLABORATE_LIST = '/space/{spaceId}/collaborators';

const grantSchema = z.object({
  role: roleSchema,
  createdTime: z.string(),
  resourceType: z.enum(CollaboratorType).meta({ description: 'Whether the role holds in the space or in one project' }),
  base: z.object({ id: z.string(), name: z.string() }).optional().meta({ description: 'The project of the role' }),
});

export const userCollaboratorItem = grantSchema.extend({
  type: z.literal(PrincipalType.User),
  userId: z.string(),
  userName: z.string(),
  email: z.string(),
  avatar: z.string().nullable(),
  lastSignTime: z.string().nullish(),
  isSystem: z.boolean().optional(),
});
export type IUserCollaboratorItem = z.infer<typeof userCollaboratorItem>;

export const departmentCollaboratorItem = grantSchema.extend({
  type: z.literal(PrincipalType.Department),
  departmentId: z.string(),
  departmentName: z.string(),
});
export type IDepartmentCollaboratorItem = z.infer<typeof departmentCollaboratorItem>;

export const collaboratorItem = z.discriminatedUnion('type', [userCollaboratorItem, departmentCollaboratorItem]);
export type ICollaboratorItem = z.infer<typeof collaboratorItem>;

export const listSpaceCollaboratorRoSchema = z.object({
  includeSystem: z.coerce.boolean().optional().meta({ description: 'Also system users; "false" reads as yes' }),
  includeBase: z.coerce.boolean().optional().meta({ description: 'Also roles in projects; "false" reads as yes' }),
  skip: z.coerce.number().optional(),
  take: z.coerce.number().optional(),
  search: z.string().optional(),
  type: z.enum(PrincipalType).optional(),
  orderBy: z.enum(['desc', 'asc']).optional(),
  principalId: z.string().optional().meta({ description: 'Only the rows of this user or department' }),
});
export type IListSpaceCollaboratorRo = z.infer<typeof listSpaceCollaboratorRoSchema>;

export const listSpaceCollaboratorVoSchema = z.object({
  collaborators: z.array(collaboratorItem),
  uniqTotal: z.number().meta({ description: 'How many users and departments match' }),
  total: z.number().meta({ description: 'How many rows match; there is one for each role' }),
});
export type IListSpaceCollaboratorVo = z.infer<typeof listSpaceCollaboratorVoSchema>;

export const ListSpaceCollaboratorRoute = registerRoute({
  method: 'get',
  path: SPACE_COLLABORATE_LIST,
  description: 'List the collaborators of a space',
  request: { params: spaceParamsSchema, query: listSpaceCollaboratorRoSchema },
  responses: { 200: jsonResponse('The collaborators', listSpaceCollaboratorVoSchema) },
  tags: ['space'],
});

export const getSpaceCollaboratorList = async (spaceId: string, query?: IListSpaceCollaboratorRo) =>
  apiClient.get<IListSpaceCollaboratorVo>(urlBuilder(SPACE_COLLABORATE_LIST, { spaceId }), {
    params: withoutFalseFlags(query),
  });
