import { z } from 'zod';

import { outboxIdSchema } from './outbox-id';

export const computedReliabilityScopeSchema = z.object({ tableId: z.string(), fieldId: z.string() });

/** A failed computation. It stays open until an administrator has confirmed it. */
export const computedReliabilityIssueSchema = z.object({
  id: z.string(),
  taskId: z.string(),
  baseId: z.string(),
  sourceTableId: z.string(),
  targetId: z.string(),
  status: z.enum(['open', 'resolved', 'not_applicable']),
  scopeComplete: z.boolean(),
  failureKind: z.string().nullish(),
  failurePhase: z.string().nullish(),
  errorCode: z.string().nullish(),
  error: z.string(),
  occurrences: z.number(),
  firstSeenAt: z.string(),
  lastSeenAt: z.string(),
  confirmedBy: z.string().nullable(),
  confirmationReason: z.string().nullable(),
  scopes: z.array(computedReliabilityScopeSchema),
});

/**
 * The confirmation of an issue. It names the failures that the administrator has seen, so that later ones are not
 * confirmed unseen.
 */
export const confirmComputedReliabilityIssueSchema = z.object({
  targetId: outboxIdSchema,
  reason: z.string().trim().min(1).max(2000),
  expectedLastSeenAt: z.iso.datetime({ offset: true }),
  expectedOccurrences: z.number().int().positive(),
});
export type IConfirmComputedReliabilityIssue = z.input<typeof confirmComputedReliabilityIssueSchema>;
