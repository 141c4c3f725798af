import { z } from 'zod';

/** The id of a task, a table or a database that the outbox knows. */
export const outboxIdSchema = z.string().min(1).max(128);
