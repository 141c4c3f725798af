import { z } from 'zod';

import { auditLogSchema } from './audit-log';
import { apiClient } from '../../api-client';
import { flagQuerySchema } from '../../flag-query';
import { jsonResponse, registerRoute } from '../../route';

export const GET_AUDIT_LOG_LIST = '/admin/audit-logs';

export enum AuditLogSortOrder {
  Asc = 'asc',
  Desc = 'desc',
}

export const auditLogQuerySchema = z.object({
  userId: z.string().optional(),
  action: z.string().optional(),
  resourceId: z.string().optional(),
  spaceId: z.string().optional(),
  baseId: z.string().optional(),
  operationId: z.string().optional(),
  startTime: z.string().optional(),
  endTime: z.string().optional(),
  order: z.enum(AuditLogSortOrder).default(AuditLogSortOrder.Desc),
  grouped: flagQuerySchema.default(true),
  cursor: z.string().optional(),
  skip: z.coerce.number<number>().int().min(0).default(0),
  take: z.coerce.number<number>().int().min(1).max(500).default(20),
});
export type IAuditLogQuery = z.input<typeof auditLogQuerySchema>;

export const auditLogListVoSchema = z.object({
  items: z.array(auditLogSchema),
  total: z.number().optional(),
  totalIsLowerBound: z.boolean().optional(),
  nextCursor: z.string().nullish(),
});
export type IAuditLogListVo = z.infer<typeof auditLogListVoSchema>;

export const GetAuditLogListRoute = registerRoute({
  method: 'get',
  path: GET_AUDIT_LOG_LIST,
  description: 'Get audit logs with filtering and pagination',
  request: { query: auditLogQuerySchema },
  responses: { 200: jsonResponse('Get audit logs with filtering and pagination', auditLogListVoSchema) },
  tags: ['admin'],
});

export const getAuditLogList = async (query?: IAuditLogQuery) =>
  apiClient.get<IAuditLogListVo>(GET_AUDIT_LOG_LIST, { params: query });
