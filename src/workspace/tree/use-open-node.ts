import { useRouter } from 'expo-router';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { useBase } from '@/data/bases/use-base';
import { useMarkBaseVisited } from '@/data/bases/use-mark-base-visited';
import { useTableViewIds } from '@/data/bases/use-table-view-ids';
import { toWebRoute } from '@/shell/navigation/routes';
import { noteAfterTransition } from '@/shell/navigation/run-after-transition';
import { usePush } from '@/shell/navigation/use-push';
import { usePrefs } from '@/shell/prefs';
import { webPerf } from '@/web-shell/web-perf';

import { nodeWebPath, resourceWebPath } from './node-web-path';

/** The chat from which the tree was opened. The next screen can lead back to it. */
export type ChatOrigin = { fromChatId: string } | Record<never, never>;

type Resource = Pick<IBaseNodeVo, 'resourceType' | 'resourceId'>;

/** The route of the client's own screen for a resource. Undefined if the hosted web application shows it. */
function nativeRoute(baseId: string, { resourceType, resourceId }: Resource, origin: ChatOrigin = {}) {
  switch (resourceType) {
    case BaseNodeResourceType.App:
      return { pathname: '/base/[baseId]/app/[appId]', params: { baseId, appId: resourceId, ...origin } } as const;
    case BaseNodeResourceType.Routine:
      return {
        pathname: '/routine/[baseId]/[routineId]',
        params: { baseId, routineId: resourceId, ...origin },
      } as const;
    default:
      return undefined;
  }
}

export function useOpenNode(baseId: string, origin: ChatOrigin) {
  const router = useRouter();
  const push = usePush();
  const { data: base } = useBase(baseId);
  const markVisited = useMarkBaseVisited();
  const viewIds = useTableViewIds(baseId);

  const openNode = (node: IBaseNodeVo) => {
    if (base) noteAfterTransition(() => markVisited(base));
    usePrefs.getState().markNodeVisited(baseId, node.id);
    const native = nativeRoute(baseId, node, origin);
    if (native) return push(native);
    const path = nodeWebPath(baseId, node, viewIds[node.resourceId]);
    if (!path) return;
    webPerf.markTap();
    const web = toWebRoute(path);
    push({ ...web, params: { ...web.params, ...origin } });
  };

  /** Opens a new resource. Nothing opens for a folder. */
  const openCreated = (resource: Resource) => {
    const native = nativeRoute(baseId, resource);
    const path = resourceWebPath(baseId, resource.resourceType, resource.resourceId);
    if (native) router.push(native);
    else if (path) router.push(toWebRoute(path));
  };

  return { openNode, openCreated };
}
