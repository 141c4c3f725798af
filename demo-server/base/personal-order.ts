import type { IUpdateOrderRo } from '@/api/update-order';
import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';

import { placeBeside } from '../place-beside';
import { listVisits } from '../user/visits';
import { type Base, spaces } from '../workspace';
import { listReachableBases } from './base-item';
import { atStart } from '../at-start';

/** By user and space, the ids of the bases; only where the user has moved one. */
const arrangements = new Map<string, string[]>();
atStart(() => arrangements.clear());

const keyOf = (userId: string, spaceId: string) => `${userId} ${spaceId}`;

/** Space by space, in the user's own order or else the last visited first. */
export function orderPersonally(bases: Base[], userId: string): Base[] {
  const visited = listVisits(userId, LastVisitResourceType.Base).map(({ resourceId }) => resourceId);
  const placeOf = ({ id, spaceId }: Base) => {
    const own = arrangements.get(keyOf(userId, spaceId));
    if (own) return own.indexOf(id);
    return visited.includes(id) ? visited.indexOf(id) : visited.length;
  };
  const spaceOf = ({ spaceId }: Base) => spaces.findIndex(({ id }) => id === spaceId);
  return [...bases].sort((one, other) => spaceOf(one) - spaceOf(other) || placeOf(one) - placeOf(other));
}

export function moveBase(moved: Base, userId: string, order: IUpdateOrderRo) {
  const inSpace = listReachableBases(userId).filter(({ spaceId }) => spaceId === moved.spaceId);
  const arranged = placeBeside(orderPersonally(inSpace, userId), moved, order);
  arrangements.set(
    keyOf(userId, moved.spaceId),
    arranged.map(({ id }) => id),
  );
}
