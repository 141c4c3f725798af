import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';
import type { IUpdateUserLastVisitRo } from '@/api/user/last-visit/update-user-last-visit';

import { atStart } from '../at-start';
import { users } from '../users';
import { bases, hoursAgo } from '../workspace';

interface Visit extends IUpdateUserLastVisitRo {
  userId: string;
  time: string;
}

/** The latest first, each resource once for each user. */
const visits: Visit[] = [];

export function rememberVisit(visit: Visit) {
  const { userId, resourceType, resourceId } = visit;
  const isSame = (other: Visit) =>
    other.userId === userId && other.resourceType === resourceType && other.resourceId === resourceId;
  const known = visits.findIndex(isSame);
  if (known >= 0) visits.splice(known, 1);
  visits.unshift(visit);
}

export const listVisits = (userId: string, resourceType: LastVisitResourceType) =>
  visits.filter((visit) => visit.userId === userId && visit.resourceType === resourceType);

atStart(() => {
  visits.splice(0);
  const [{ me }] = users;
  for (const [index, base] of bases.slice(0, 3).entries()) {
    const visit = { resourceType: LastVisitResourceType.Base, resourceId: base.id, parentResourceId: base.spaceId };
    visits.push({ ...visit, userId: me.id, time: hoursAgo(2 + index * 20) });
  }
});
