import { z } from 'zod';

/** Takes the place of a secret in a configuration, and names the secret. */
export const secretBindingSchema = z.object({
  alias: z.string().min(1).meta({ description: 'Alias of the secret granted to the workflow' }),
});
export type ISecretBinding = z.infer<typeof secretBindingSchema>;

/** Older configurations hold the secret itself. So check this before a form shows the value. */
export const isSecretBinding = (value: unknown): value is ISecretBinding =>
  secretBindingSchema.safeParse(value).success;

export const createSecretBinding = (alias: string): ISecretBinding => ({ alias });
