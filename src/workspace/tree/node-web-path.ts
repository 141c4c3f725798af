import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

/** The names of resource types in the paths of the hosted web application. Only types that it has to show are listed. */
const PAGES: Partial<Record<string, string>> = {
  [BaseNodeResourceType.Table]: 'table',
  [BaseNodeResourceType.Dashboard]: 'dashboard',
  [BaseNodeResourceType.Workflow]: 'automation',
};

/** The path of a resource in the hosted web application. Undefined if the client shows the resource itself. */
export function resourceWebPath(baseId: string, resourceType: string, resourceId: string): string | undefined {
  const page = PAGES[resourceType];
  return page && `/base/${baseId}/${page}/${resourceId}`;
}

export function nodeWebPath(baseId: string, node: IBaseNodeVo, viewId?: string): string | undefined {
  const path = resourceWebPath(baseId, node.resourceType, node.resourceId);
  if (node.resourceType !== BaseNodeResourceType.Table) return path;
  const view = viewId || node.resourceMeta.defaultViewId;
  return view ? `${path}/${view}` : node.defaultUrl || path;
}
