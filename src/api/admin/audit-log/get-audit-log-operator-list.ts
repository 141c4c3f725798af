import { z } from 'zod';

import { apiClient } from '../../api-client';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';

export const GET_AUDIT_LOG_OPERATORS = '/admin/audit-logs/operators';

export const auditLogOperatorRoSchema = z.object({ ...numberedPageQuery(10, 100), search: z.string().optional() });
export type IAuditLogOperatorRo = z.input<typeof auditLogOperatorRoSchema>;

export const auditLogOperatorVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().nullable(),
  deactivatedTime: z.string().nullish(),
});
export type IAuditLogOperatorVo = z.infer<typeof auditLogOperatorVoSchema>;

export const auditLogOperatorListVoSchema = numberedPageSchema(auditLogOperatorVoSchema);
export type IAuditLogOperatorListVo = z.infer<typeof auditLogOperatorListVoSchema>;

export const GetAuditLogOperatorsRoute = registerRoute({
  method: 'get',
  path: GET_AUDIT_LOG_OPERATORS,
  description: 'Search operators (users) for the audit-log operator filter',
  request: { query: auditLogOperatorRoSchema },
  responses: {
    200: jsonResponse('Search operators (users) for the audit-log operator filter', auditLogOperatorListVoSchema),
  },
  tags: ['admin'],
});

export const getAuditLogOperatorList = async (query?: IAuditLogOperatorRo) =>
  apiClient.get<IAuditLogOperatorListVo>(GET_AUDIT_LOG_OPERATORS, { params: query });
