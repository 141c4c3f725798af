import { type Action, allActions } from './action';
import type { PermissionMap } from './role-permission';

/** What a visitor of a template may do. */
export const TemplatePermissions: readonly Action[] = [
  'base|read',
  'table|read',
  'view|read',
  'field|read',
  'record|read',
  'automation|read',
  'routine|read',
  'app|read',
  'base|query_data',
];

export const TemplateRolePermission = Object.fromEntries(
  [...new Set([...TemplatePermissions, ...allActions])].map((action) => [action, TemplatePermissions.includes(action)]),
) as PermissionMap;

/** What a visitor of a shared view may do. */
export const ShareViewReadOnlyPermissions = TemplatePermissions;

export const ShareViewEditPermissions: readonly Action[] = [
  ...TemplatePermissions,
  'record|create',
  'record|update',
  'record|delete',
];
