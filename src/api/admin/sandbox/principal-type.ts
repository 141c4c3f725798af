import { z } from 'zod';

/** Whom a sandbox serves. */
export const principalTypeSchema = z.enum(['app', 'user', 'nuvikclaw', 'routine']);
