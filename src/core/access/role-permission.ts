import type { Action } from './action';
import { Role } from './role';

export type PermissionMap = Readonly<Record<Action, boolean>>;

const nobody: Role[] = [];
const owner = [Role.Owner];
const creatorsUp = [...owner, Role.Creator];
const editorsUp = [...creatorsUp, Role.Editor];
const commentersUp = [...editorsUp, Role.Commenter];
const everyone = [...commentersUp, Role.Viewer];

const rolesByAction: Record<Action, Role[]> = {
  'space|create': owner,
  'space|delete': owner,
  'space|update': owner,
  'space|read': everyone,
  'space|invite_email': everyone,
  'space|invite_link': creatorsUp,
  'space|grant_role': owner,
  'base|create': creatorsUp,
  'base|delete': creatorsUp,
  'base|read': everyone,
  'base|read_all': everyone,
  'base|update': creatorsUp,
  'base|invite_email': everyone,
  'base|invite_link': creatorsUp,
  'base|table_import': editorsUp,
  'base|table_export': everyone,
  'base|authority_matrix_config': creatorsUp,
  'base|query_data': [...editorsUp, Role.Viewer],
  'table|create': creatorsUp,
  'table|read': everyone,
  'table|delete': creatorsUp,
  'table|update': creatorsUp,
  'table|import': editorsUp,
  'table|export': everyone,
  'table|trash_read': editorsUp,
  'table|trash_update': editorsUp,
  'table|trash_reset': creatorsUp,
  'table|archive_read': editorsUp,
  'table|archive_manage': creatorsUp,
  'table_record_history|read': editorsUp,
  'view|create': editorsUp,
  'view|delete': editorsUp,
  'view|read': everyone,
  'view|update': editorsUp,
  'view|share': editorsUp,
  'field|create': creatorsUp,
  'field|delete': creatorsUp,
  'field|read': everyone,
  'field|update': creatorsUp,
  'record|create': editorsUp,
  'record|comment': commentersUp,
  'record|delete': editorsUp,
  'record|archive': editorsUp,
  'record|read': everyone,
  'record|update': editorsUp,
  'record|copy': everyone,
  'automation|create': creatorsUp,
  'automation|delete': creatorsUp,
  'automation|read': everyone,
  'automation|update': creatorsUp,
  'routine|create': creatorsUp,
  'routine|delete': creatorsUp,
  'routine|read': everyone,
  'routine|update': creatorsUp,
  'app|create': creatorsUp,
  'app|delete': creatorsUp,
  'app|read': everyone,
  'app|update': creatorsUp,
  'user|email_read': everyone,
  'user|integrations': everyone,
  'user|spaces_read': everyone,
  'user|notifications_send': everyone,
  'instance|read': nobody,
  'instance|update': nobody,
  'enterprise|read': nobody,
  'enterprise|update': nobody,
};

const permissionsOf = (role: Role) =>
  Object.fromEntries(
    Object.entries(rolesByAction).map(([action, roles]) => [action, roles.includes(role)]),
  ) as PermissionMap;

/** Which role may do what. */
export const RolePermission: Readonly<Record<Role, PermissionMap>> = {
  [Role.Owner]: permissionsOf(Role.Owner),
  [Role.Creator]: permissionsOf(Role.Creator),
  [Role.Editor]: permissionsOf(Role.Editor),
  [Role.Commenter]: permissionsOf(Role.Commenter),
  [Role.Viewer]: permissionsOf(Role.Viewer),
};

/** A role that only a newer server knows grants nothing. */
export const getPermissionMap = (role: Role): Partial<PermissionMap> => RolePermission[role] ?? {};

export const checkPermissions = (role: Role, actions: readonly Action[]) =>
  actions.every((action) => getPermissionMap(role)[action] === true);

export const hasPermission = (role: Role, action: Action) => checkPermissions(role, [action]);

export const getPermissions = (role: Role) =>
  (Object.keys(getPermissionMap(role)) as Action[]).filter((action) => hasPermission(role, action));

/** What the role permits in a base, whether the user has the role in the base itself or in its space. */
export function getBasePermission(role: Role) {
  const {
    'space|create': _create,
    'space|delete': _delete,
    'space|read': _read,
    ...permissions
  } = getPermissionMap(role);
  return permissions;
}
