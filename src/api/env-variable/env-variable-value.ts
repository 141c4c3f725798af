import { z } from 'zod';

/** Goes in and never comes back: no answer carries a value. */
export const envVariableValueSchema = z.string().min(1).max(8192);
