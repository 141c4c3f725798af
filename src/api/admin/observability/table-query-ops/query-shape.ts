import { z } from 'zod';

export const tableQueryOpsRiskLevelSchema = z.enum(['none', 'low', 'medium', 'high', 'critical']);

/** What a query filters, sorts and searches by, without its values. */
export const tableQueryOpsRecommendationShapeVoSchema = z.object({
  filterFields: z.array(
    z.object({ fieldId: z.string(), operatorFamily: z.string(), sourceKind: z.string().optional() }),
  ),
  sortFields: z.array(
    z.object({
      fieldId: z.string().optional(),
      systemColumn: z.string().optional(),
      direction: z.enum(['asc', 'desc']),
      source: z.string(),
    }),
  ),
  search: z.object({ fieldCount: z.number(), allFields: z.boolean(), valueLengthBucket: z.string() }).optional(),
});
