/*
 * Finds the bases in which a user has a role and shapes them for lists, naming whether that role
 * comes from the base itself or from its space.
 */
import type { IGetBaseItem } from '@/api/base/get-base';
import { CollaboratorType } from '@/api/space/collaborator-type';

import { roleInBase, roleOf } from '../rights';
import { users } from '../users';
import { bases, type Base } from '../workspace';

export const listReachableBases = (userId: string) => bases.filter((base) => roleInBase(base, userId));

/** A base that the user reaches, as lists show it. */
export function toBaseItem(base: Base, userId: string): IGetBaseItem {
  const { id, name, icon, spaceId, roles, createdBy, createdTime, lastModifiedTime } = base;
  // Relies on the creator being in users; deleteAccount renames that entry and does not take it
  // out.
  const creator = users.find(({ me }) => me.id === createdBy)!.me;
  return {
    id,
    name,
    icon,
    spaceId,
    createdBy,
    createdTime,
    lastModifiedTime,
    role: roleInBase(base, userId)!,
    collaboratorType: roleOf(roles, userId) ? CollaboratorType.Base : CollaboratorType.Space,
    createdUser: { id: creator.id, name: creator.name, avatar: creator.avatar },
  };
}
