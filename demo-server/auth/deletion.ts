/*
 * Finds the spaces that depend on one owner and deletes an account together with them.
 * deleteAccount refuses before it changes anything, then removes those spaces with their bases,
 * the user's other roles and the sessions, and at last blanks the user's record.
 */
import { Role } from '@/core/access/role';
import { HttpErrorCode } from '@/core/http-error';
import { getRandomString } from '@/core/random';

import { removeBase } from '../base/remove-base';
import { Refusal } from '../router';
import { revokeSessions } from '../sessions';
import type { User } from '../users';
import { bases, spaces } from '../workspace';

/** The spaces that nobody else owns. */
export const listSoleOwnerSpaces = (userId: string) =>
  spaces
    .filter(({ roles }) => {
      const owners = Object.keys(roles).filter((id) => roles[id] === Role.Owner);
      return owners.length === 1 && owners[0] === userId;
    })
    .map(({ id, name, roles }) => ({ id, name, hasOtherMembers: Object.keys(roles).length > 1 }));

/** Deletes an account with the named spaces, unless others would be left without an owner. */
export function deleteAccount(user: User, spaceIds: string[] = []) {
  const { id: userId } = user.me;
  const ownSpaces = listSoleOwnerSpaces(userId);
  // Named spaces that have another owner too are left alone: whoever solely owns A and names A and
  // B loses A, while B stays.
  if (!ownSpaces.every(({ id }) => spaceIds.includes(id))) {
    throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'Some spaces would be left without an owner');
  }

  const isGone = (spaceId: string) => ownSpaces.some(({ id }) => id === spaceId);
  bases.filter(({ spaceId }) => isGone(spaceId)).forEach(removeBase);
  // Refilled in place, because other modules import this same array.
  spaces.splice(0, spaces.length, ...spaces.filter(({ id }) => !isGone(id)));
  for (const { roles } of [...spaces, ...bases]) delete roles[userId];
  revokeSessions(userId, () => true);
  // What the user has made for others stays, without their name.
  Object.assign(user, { password: getRandomString(32), token: undefined });
  // The id is kept, so that lookups such as the creator in toBaseItem still find somebody.
  Object.assign(user.me, {
    name: 'Deleted user',
    email: `${userId}@deleted.example`,
    avatar: null,
    hasPassword: false,
  });
}
