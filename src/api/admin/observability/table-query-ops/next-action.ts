import { z } from 'zod';

/** The next step with an index that the advisor has considered. */
export const tableQueryOpsNextActionSchema = z.enum([
  'ready_for_confirmation',
  'no_index_change',
  'candidate_not_recommended',
  'needs_plan_validation',
  'manual_investigation',
]);
