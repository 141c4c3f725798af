import { z } from 'zod';

import { dataDbModeSchema } from '../../../space/data-db-binding';

export const computedOutboxPauseScopeTypeSchema = z.enum(['space', 'base', 'table']);

export const computedOutboxStorageSchema = dataDbModeSchema;

/** A space, a base or a table whose tasks are paused. */
export const computedOutboxPauseScopeSchema = z.object({
  id: z.string(),
  targetId: z.string(),
  storage: computedOutboxStorageSchema,
  connectionId: z.string().nullable(),
  scopeType: computedOutboxPauseScopeTypeSchema,
  scopeId: z.string(),
  scopeName: z.string().nullable(),
  baseId: z.string().nullable(),
  baseName: z.string().nullable(),
  spaceId: z.string().nullable(),
  spaceName: z.string().nullable(),
  pausedAt: z.string(),
  pausedBy: z.string().nullable(),
  resumeAt: z.string().nullable(),
  reason: z.string().nullable(),
  writePolicy: z.enum(['allow_bounded', 'block']),
  updatedAt: z.string(),
  updatedBy: z.string().nullable(),
});
export type IComputedOutboxPauseScope = z.infer<typeof computedOutboxPauseScopeSchema>;
