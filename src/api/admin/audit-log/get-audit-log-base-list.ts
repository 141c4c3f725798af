import { z } from 'zod';

import { apiClient } from '../../api-client';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';

export const GET_AUDIT_LOG_BASES = '/admin/audit-logs/bases';

export const auditLogBaseRoSchema = z.object({
  ...numberedPageQuery(10, 100),
  search: z.string().optional(),
  spaceId: z.string().optional(),
});
export type IAuditLogBaseRo = z.input<typeof auditLogBaseRoSchema>;

export const auditLogBaseVoSchema = z.object({ id: z.string(), name: z.string(), spaceId: z.string() });
export type IAuditLogBaseVo = z.infer<typeof auditLogBaseVoSchema>;

export const auditLogBaseListVoSchema = numberedPageSchema(auditLogBaseVoSchema);
export type IAuditLogBaseListVo = z.infer<typeof auditLogBaseListVoSchema>;

export const GetAuditLogBasesRoute = registerRoute({
  method: 'get',
  path: GET_AUDIT_LOG_BASES,
  description: 'Search projects for the audit-log Project filter',
  request: { query: auditLogBaseRoSchema },
  responses: { 200: jsonResponse('Search projects for the audit-log Project filter', auditLogBaseListVoSchema) },
  tags: ['admin'],
});

export const getAuditLogBaseList = async (query?: IAuditLogBaseRo) =>
  apiClient.get<IAuditLogBaseListVo>(GET_AUDIT_LOG_BASES, { params: query });
