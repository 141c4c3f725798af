import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_DEPARTMENT_LIST = '/organization/department';

/** Only the text "true" means yes here. */
export const includeChildrenDepartmentSchema = z
  .string()
  .transform((text) => text === 'true')
  .optional()
  .meta({ type: 'string', description: 'Also the departments below' });

export const getDepartmentListRoSchema = z.object({
  parentId: z.string().optional().meta({ description: 'The department whose children are listed' }),
  search: z.string().optional(),
  includeChildrenDepartment: includeChildrenDepartmentSchema,
});
export type IGetDepartmentListRo = z.input<typeof getDepartmentListRoSchema>;

export const getDepartmentVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  parentId: z.string().optional(),
  path: z.array(z.string()).optional().meta({ description: 'Ids from the top of the tree down to the department' }),
  pathName: z.array(z.string()).optional().meta({ description: 'The names along that path' }),
  hasChildren: z.boolean(),
});
export type IGetDepartmentVo = z.infer<typeof getDepartmentVoSchema>;

export const getDepartmentListVoSchema = z.array(getDepartmentVoSchema);
export type IGetDepartmentListVo = z.infer<typeof getDepartmentListVoSchema>;

export const getDepartmentListRoute = registerRoute({
  method: 'get',
  path: GET_DEPARTMENT_LIST,
  request: { query: getDepartmentListRoSchema },
  responses: { 200: jsonResponse('Get department list successfully', getDepartmentListVoSchema) },
  tags: ['organization'],
});

export const getDepartmentList = async (query?: IGetDepartmentListRo) =>
  apiClient.get<IGetDepartmentListVo>(GET_DEPARTMENT_LIST, { params: query });
