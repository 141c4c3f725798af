import { z } from 'zod';

/** Which spaces new users of an organization join by themselves. */
export enum AutoSpaceType {
  All = 'all',
  Selected = 'selected',
  None = 'none',
}
export const autoSpaceTypeSchema = z.enum(AutoSpaceType);

/** Which departments users see. */
export enum DepartmentScope {
  All = 'all',
  Related = 'related',
  RelatedSearchAll = 'relatedSearchAll',
}
export const departmentScopeSchema = z.enum(DepartmentScope);
export const DEFAULT_DEPARTMENT_SCOPE = DepartmentScope.Related;
