import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

/** What the resources of a base's tree are called, by their ids. */
export const resourceNamesOf = (nodes: IBaseNodeVo[]): Map<string, string> =>
  new Map(
    nodes
      .filter(({ resourceType }) => resourceType !== BaseNodeResourceType.Folder)
      .map(({ resourceId, resourceMeta }) => [resourceId, resourceMeta.name]),
  );
