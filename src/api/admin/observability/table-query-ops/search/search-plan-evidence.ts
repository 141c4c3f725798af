import { z } from 'zod';

import { explainMethodSchema, planEvidenceSchema } from '../plan-evidence';
import { searchProbeLengthBucketSchema } from './search-provider';

export const tableQueryOpsSearchPlanEvidenceVoSchema = z.object({
  ...planEvidenceSchema.shape,
  explainMethod: z.enum([...explainMethodSchema.options, 'real_index']).optional(),
  semanticsCompatible: z.boolean().optional(),
  hypotheticalIndexStatement: z.string().optional(),
  sqlDetails: z
    .object({
      beforeSql: z.string(),
      afterSql: z.string(),
      searchProbeLengthBucket: searchProbeLengthBucketSchema,
      placeholders: z.object({ likePattern: z.string(), tsquery: z.string() }),
      redaction: z.literal('search_probe_parameterized'),
    })
    .optional(),
});
