/*
 * Records what a user has opened and gives it back in two shapes: a map for the resources under
 * one parent, and a list of bases with their details. Visits are stored and read under the
 * caller's id. When one is recorded, the user and the time are set after the body's keys, so a
 * client can't supply either.
 */
import { GetUserLastVisitListBaseRoute } from '@/api/user/last-visit/get-user-last-visit-list-base';
import { GetUserLastVisitMapRoute } from '@/api/user/last-visit/get-user-last-visit-map';
import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';
import { UpdateUserLastVisitRoute } from '@/api/user/last-visit/update-user-last-visit';

import { listReachableBases, toBaseItem } from '../base/base-item';
import { answer } from '../router';
import { listVisits, rememberVisit } from './visits';

export const lastVisitAnswers = [
  answer(UpdateUserLastVisitRoute, ({ body, session }) =>
    rememberVisit({ ...body, userId: session.user.me.id, time: new Date().toISOString() }),
  ),

  answer(GetUserLastVisitMapRoute, ({ query, session }) => {
    // A visit to table T with view V open gives T: { resourceId: V }; without a child, the
    // resource's own id is used.
    const visits = listVisits(session.user.me.id, query.resourceType).filter(
      ({ parentResourceId }) => parentResourceId === query.parentResourceId,
    );
    // For a table, the answer names the view that was open.
    return Object.fromEntries(
      visits.map(({ resourceType, resourceId, childResourceId = resourceId }) => [
        resourceId,
        { resourceType, resourceId: childResourceId },
      ]),
    );
  }),

  answer(GetUserLastVisitListBaseRoute, ({ session }) => {
    const { id: userId } = session.user.me;
    const reachable = listReachableBases(userId);
    const list = listVisits(userId, LastVisitResourceType.Base).flatMap(({ resourceType, resourceId, time }) => {
      const base = reachable.find(({ id }) => id === resourceId);
      // A base that is no longer within reach is left out, and the total, counted afterwards,
      // leaves it out too.
      if (!base) return [];
      const { collaboratorType: _, ...resource } = toBaseItem(base, userId);
      return [{ resourceType, resourceId, resource, lastVisitTime: time }];
    });
    return { list, total: list.length };
  }),
];
