import { z } from 'zod';

/** To whom a tool belongs. */
export enum SandboxToolScope {
  User = 'user',
  /** The bot of a space. `scopeId` is its id. */
  Nuvikclaw = 'nuvikclaw',
}
export const sandboxToolScopeSchema = z.enum(SandboxToolScope);

/** Adds the owner of the tools to a request. A bot is named by its id, a user is known from the session. */
export const inSandboxToolScope = <Shape extends z.ZodRawShape>(shape: Shape) =>
  z.discriminatedUnion('scopeType', [
    z.object({ scopeType: z.literal(SandboxToolScope.User), scopeId: z.string().optional(), ...shape }),
    z.object({ scopeType: z.literal(SandboxToolScope.Nuvikclaw), scopeId: z.string(), ...shape }),
  ]);

/**
 * The same in a query. Here both are simple properties, because the API document can't describe a query with
 * alternatives.
 */
export const sandboxToolScopeQuery = {
  scopeType: sandboxToolScopeSchema,
  scopeId: z.string().optional().meta({ description: 'Required for a space bot, left out for a user' }),
};
