import { z } from 'zod';

/** The value of a variable. It is only ever sent to the server: no answer holds one. */
export const envVariableValueSchema = z.string().min(1).max(8192);
