import { z } from 'zod';

/** The spaces that new members of an organization join automatically. */
export enum AutoSpaceType {
  All = 'all',
  Selected = 'selected',
  None = 'none',
}
export const autoSpaceTypeSchema = z.enum(AutoSpaceType);

/** The departments that members can see. */
export enum DepartmentScope {
  All = 'all',
  Related = 'related',
  RelatedSearchAll = 'relatedSearchAll',
}
export const departmentScopeSchema = z.enum(DepartmentScope);
export const DEFAULT_DEPARTMENT_SCOPE = DepartmentScope.Related;
