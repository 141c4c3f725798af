import { z } from 'zod';

/** Who owns a skill. */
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

/** From where skills are listed. */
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

/** The system is one, and the session tells the user. */
export const skillScopeRequiresId = (scope: unknown) => scopesWithId.includes(scope);

/** A refinement for objects that name a scope by two of their members. */
export const scopeIdRequiredCheck =
  (scopeField: string, idField: string) =>
  (value: Record<string, unknown>, context: z.RefinementCtx): void => {
    const scope = value[scopeField];
    if (!skillScopeRequiresId(scope) || value[idField]) return;
    context.addIssue({ code: 'custom', path: [idField], message: `${idField} is required for ${scope} scope` });
  };
