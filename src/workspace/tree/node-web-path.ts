import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

/** How the hosted web application calls what only it can show. */
const PAGES: Partial<Record<string, string>> = {
  [BaseNodeResourceType.Table]: 'table',
  [BaseNodeResourceType.Dashboard]: 'dashboard',
  [BaseNodeResourceType.Workflow]: 'automation',
};

/** Where the hosted web application shows a resource of a base, if it is the one to show it. */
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
