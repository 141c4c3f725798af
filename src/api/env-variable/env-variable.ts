import { z } from 'zod';

/** What a variable belongs to; together with an id it names the owner. */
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
