import { z } from 'zod';

/** An existing password, as it is typed to sign in. */
export const passwordSchema = z.string().min(8).meta({ description: 'Minimum 8 chars' });

/** A new password. */
export const signupPasswordSchema = passwordSchema
  .regex(/^(?=.*[A-Za-z])(?=.*\d).{8,}$/, { message: 'Must contain at least one letter and one number' })
  .meta({ example: 'string-8' });
