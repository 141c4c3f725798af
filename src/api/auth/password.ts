import { z } from 'zod';

/** A password that exists already. */
export const passwordSchema = z.string().min(8).meta({ description: 'Minimum 8 chars' });

/** A password that is being set. */
export const signupPasswordSchema = passwordSchema
  .regex(/^(?=.*[A-Za-z])(?=.*\d).{8,}$/, { message: 'Must contain at least one letter and one number' })
  .meta({ example: 'string-8' });
