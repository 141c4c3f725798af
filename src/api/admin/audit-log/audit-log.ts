import { z } from 'zod';

/** The place from which an action was made. */
export const auditLogOriginSchema = z.object({
  ip: z.string(),
  byApi: z.boolean().optional(),
  userAgent: z.string().optional(),
  referer: z.string().optional(),
  method: z.string().optional(),
  path: z.string().optional(),
  via: z.enum(['ai', 'automation', 'app']).optional(),
});
export type IAuditLogOrigin = z.infer<typeof auditLogOriginSchema>;

export const auditLogUserSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().nullish(),
  deactivatedTime: z.string().nullish(),
  deletedTime: z.string().nullish(),
  isAdmin: z.boolean().nullish(),
});
export type IAuditLogUser = z.infer<typeof auditLogUserSchema>;

export const auditLogSchema = z.object({
  id: z.string(),
  userId: z.string(),
  action: z.string(),
  resourceId: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
  baseId: z.string().optional(),
  baseName: z.string().optional(),
  operationId: z.string().optional(),
  rootAction: z.string().optional(),
  groupCount: z.number().optional(),
  origin: auditLogOriginSchema.optional(),
  payloadVersion: z.string(),
  payload: z.any().optional(),
  createdTime: z.string(),
  user: auditLogUserSchema.optional(),
});
export type IAuditLog = z.infer<typeof auditLogSchema>;
