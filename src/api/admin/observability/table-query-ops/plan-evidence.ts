import { z } from 'zod';

export const explainStatusSchema = z.enum(['validated', 'skipped', 'failed']);
export const explainMethodSchema = z.enum(['explain', 'hypothetical_index']);

/** How the database would run a query without an index and with it. */
export const planEvidenceSchema = z.object({
  explainStatus: explainStatusSchema,
  explainMethod: explainMethodSchema.optional(),
  explainReason: z.string().optional(),
  costBefore: z.number().optional(),
  costAfter: z.number().optional(),
  costDeltaPct: z.number().optional(),
  planNodeBefore: z.string().optional(),
  planNodeAfter: z.string().optional(),
  usesCandidateIndex: z.boolean().optional(),
});
