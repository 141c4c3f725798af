import { z } from 'zod';

/** Where the analysed query comes from. */
export const querySourceTypeSchema = z.enum(['saved_view', 'relation_field', 'runtime_observation', 'manual']);
