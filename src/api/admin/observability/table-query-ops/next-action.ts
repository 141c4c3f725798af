import { z } from 'zod';

/** What is to be done with an index that came into question. */
export const tableQueryOpsNextActionSchema = z.enum([
  'ready_for_confirmation',
  'no_index_change',
  'candidate_not_recommended',
  'needs_plan_validation',
  'manual_investigation',
]);
