import { baseRolesSchema, canManageRole, Role, RoleLevel } from './role';

test('a role manages those below it', () => {
  const managed = (manager: Role) => [...RoleLevel, 'guest' as Role].filter((target) => canManageRole(manager, target));
  expect(managed(Role.Owner)).toEqual(['creator', 'editor', 'commenter', 'viewer']);
  expect(managed(Role.Commenter)).toEqual(['viewer']);
  expect(managed('guest' as Role)).toEqual([]);
});

test('a base gives every role but the owner', () => {
  expect(Object.values(Role).filter((role) => !baseRolesSchema.safeParse(role).success)).toEqual(['owner']);
});
