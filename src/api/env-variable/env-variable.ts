import { z } from 'zod';

/** To what a variable can belong. With the id of the owner, this names the owner. */
export enum EnvVariableScope {
  User = 'user',
  App = 'app',
  Automation = 'automation',
}
export const envVariableScopeSchema = z.enum(EnvVariableScope);

export const envVariableVoSchema = z.object({
  id: z.string(),
  scope: envVariableScopeSchema,
  scopeId: z.string().meta({ description: 'The user, app or workflow' }),
  key: z.string(),
  description: z.string().nullish(),
  createdBy: z.string(),
  lastModifiedBy: z.string().nullish(),
  createdTime: z.string(),
  lastModifiedTime: z.string().nullish(),
});
export type IEnvVariableVo = z.infer<typeof envVariableVoSchema>;
