import { z } from 'zod';

import { apiClient } from '../../api-client';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';
import { dataDbModeSchema } from '../../space/data-db-binding';

export const GET_ADMIN_INTEGRITY_BASES = '/admin/integrity/bases';

export const adminIntegrityBaseSearchRoSchema = z.object({
  search: z.string().optional(),
  ...numberedPageQuery(20, 50),
});
export type IAdminIntegrityBaseSearchRo = z.input<typeof adminIntegrityBaseSearchRoSchema>;

export const adminIntegrityBaseVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  spaceId: z.string(),
  spaceName: z.string(),
  v2Enabled: z.boolean(),
  dataDbMode: dataDbModeSchema,
  dataDbState: z.string().nullable(),
});
export type IAdminIntegrityBaseVo = z.infer<typeof adminIntegrityBaseVoSchema>;

export const adminIntegrityBaseListVoSchema = numberedPageSchema(adminIntegrityBaseVoSchema);
export type IAdminIntegrityBaseListVo = z.infer<typeof adminIntegrityBaseListVoSchema>;

export const GetAdminIntegrityBasesRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_INTEGRITY_BASES,
  description: 'Search bases for instance-admin schema integrity checks',
  request: { query: adminIntegrityBaseSearchRoSchema },
  responses: {
    200: jsonResponse('Search bases for instance-admin schema integrity checks', adminIntegrityBaseListVoSchema),
  },
  tags: ['admin'],
});

export const getAdminIntegrityBases = async (query?: IAdminIntegrityBaseSearchRo) =>
  apiClient.get<IAdminIntegrityBaseListVo>(GET_ADMIN_INTEGRITY_BASES, { params: query });
