import { z } from 'zod';

/** What made the query that is looked at. */
export const querySourceTypeSchema = z.enum(['saved_view', 'relation_field', 'runtime_observation', 'manual']);
