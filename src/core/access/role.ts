import { z } from 'zod';

/** The roles that a user can have in a space. */
export enum Role {
  Owner = 'owner',
  Creator = 'creator',
  Editor = 'editor',
  Commenter = 'commenter',
  Viewer = 'viewer',
}
export const roleSchema = z.enum(Role);

/** The highest role first. */
export const RoleLevel: readonly Role[] = [Role.Owner, Role.Creator, Role.Editor, Role.Commenter, Role.Viewer];

/**
 * The roles that a user can be given in a single base. There is no owner among them: a base belongs to the owner of its
 * space.
 */
export const BaseRole = {
  Creator: Role.Creator,
  Editor: Role.Editor,
  Commenter: Role.Commenter,
  Viewer: Role.Viewer,
} as const;
export const baseRolesSchema = z.enum(BaseRole);
export type IBaseRole = z.infer<typeof baseRolesSchema>;

export const TableRole = { Creator: Role.Creator, Editor: Role.Editor, Viewer: Role.Viewer } as const;
export const tableRolesSchema = z.enum(TableRole);
export type ITableRole = z.infer<typeof tableRolesSchema>;

export const isRestrictedRole = (role: Role) => role !== Role.Owner;

/** Nobody manages a role of their own rank or above. */
export function canManageRole(manager: Role, target: Role): boolean {
  const level = RoleLevel.indexOf(manager);
  return level >= 0 && level < RoleLevel.indexOf(target);
}
