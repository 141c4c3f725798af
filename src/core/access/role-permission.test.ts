import { type Action, allActions } from './action';
import { Role } from './role';
import { checkPermissions, getBasePermission, getPermissions, hasPermission, RolePermission } from './role-permission';

test.each([
  [Role.Owner, 62, 'space|grant_role', 'instance|read'],
  [Role.Creator, 58, 'field|update', 'space|update'],
  [Role.Editor, 35, 'table_record_history|read', 'field|update'],
  [Role.Commenter, 20, 'record|comment', 'base|query_data'],
  [Role.Viewer, 20, 'base|query_data', 'record|comment'],
] as const)('%s: %d actions, %s among them, but not %s', (role, count, granted, refused) => {
  expect(Object.keys(RolePermission[role]).sort()).toEqual([...allActions].sort());
  expect(getPermissions(role)).toHaveLength(count);
  expect(checkPermissions(role, [granted])).toBe(true);
  expect(checkPermissions(role, [granted, refused])).toBe(false);
  expect(checkPermissions(role, [])).toBe(true);
});

test('a role or an action that is not known grants nothing', () => {
  const stranger = 'constructor' as Role;
  expect(hasPermission(stranger, 'space|read')).toBe(false);
  expect(getPermissions(stranger)).toEqual([]);
  expect(getBasePermission(stranger)).toEqual({});
  expect(hasPermission(Role.Owner, 'constructor' as Action)).toBe(false);
});

test('the permissions of a base leave out what concerns only its space', () => {
  const permissions = getBasePermission(Role.Owner);
  expect(Object.keys(permissions)).toHaveLength(63);
  expect(permissions).toMatchObject({ 'space|update': true });
  expect(permissions).not.toHaveProperty(['space|read']);
});
