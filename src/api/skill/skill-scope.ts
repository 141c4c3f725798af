import { z } from 'zod';

/** To whom a skill belongs. */
export enum SkillScopeType {
  Base = 'base',
  Space = 'space',
  System = 'system',
  User = 'user',
  App = 'app',
  Nuvikclaw = 'nuvikclaw',
  Routine = 'routine',
}
export const skillScopeType = z.enum(SkillScopeType);

/** The places from which skills can be listed. */
export const skillListScopeType = z.enum([
  SkillScopeType.User,
  SkillScopeType.Base,
  SkillScopeType.App,
  SkillScopeType.Nuvikclaw,
  SkillScopeType.Routine,
  SkillScopeType.Space,
  SkillScopeType.System,
]);

export const SYSTEM_SKILL_SCOPE_ID = 'system';

const scopesWithId: unknown[] = [
  SkillScopeType.Base,
  SkillScopeType.Space,
  SkillScopeType.App,
  SkillScopeType.Nuvikclaw,
  SkillScopeType.Routine,
];

/** Whether the scope needs an id. There is only one system, and the user is known from the session. */
export const skillScopeRequiresId = (scope: unknown) => scopesWithId.includes(scope);

/** Makes a refinement for objects with the type of a scope in one property and its id in another. */
export const scopeIdRequiredCheck =
  (scopeField: string, idField: string) =>
  (value: Record<string, unknown>, context: z.RefinementCtx): void => {
    const scope = value[scopeField];
    if (!skillScopeRequiresId(scope) || value[idField]) return;
    context.addIssue({ code: 'custom', path: [idField], message: `${idField} is required for ${scope} scope` });
  };
