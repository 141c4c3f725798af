import { z } from 'zod';

/** Whose tools they are. */
export enum SandboxToolScope {
  User = 'user',
  /** One space bot's: its id is the scope id. */
  Nuvikclaw = 'nuvikclaw',
}
export const sandboxToolScopeSchema = z.enum(SandboxToolScope);

/** A request about the tools of one scope: a user is known by the session, a bot has to be named. */
export const inSandboxToolScope = <Shape extends z.ZodRawShape>(shape: Shape) =>
  z.discriminatedUnion('scopeType', [
    z.object({ scopeType: z.literal(SandboxToolScope.User), scopeId: z.string().optional(), ...shape }),
    z.object({ scopeType: z.literal(SandboxToolScope.Nuvikclaw), scopeId: z.string(), ...shape }),
  ]);

/** The same pair of members in a query, which the API document can only tell as one plain object. */
export const sandboxToolScopeQuery = {
  scopeType: sandboxToolScopeSchema,
  scopeId: z.string().optional().meta({ description: 'Required for a space bot, left out for a user' }),
};
