import { z } from 'zod';

/** To whom a sandbox can belong. */
export const principalTypeSchema = z.enum(['app', 'user', 'nuvikclaw', 'routine']);
