import { useQuery } from '@tanstack/react-query';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { getViewList } from '@/api/view/get-view-list';
import { useBaseTree } from '@/data/bases/use-base-tree';
import { queryKeys } from '@/shell/queries/query-keys';

export interface MentionItem {
  id: string;
  name: string;
  icon?: string;
}

const toMentionItem = ({ resourceId, resourceMeta: { name, icon } }: IBaseNodeVo): MentionItem => ({
  id: resourceId,
  name,
  icon: icon || undefined,
});

/** What a message can refer to in a base, in the order of its tree. */
export function useMentionNodes(baseId?: string) {
  const { data, isLoading, error, refetch } = useBaseTree(baseId);
  const nodesOf = (type: BaseNodeResourceType) =>
    (data?.nodes ?? []).filter(({ resourceType }) => resourceType === type).map(toMentionItem);
  return {
    tables: nodesOf(BaseNodeResourceType.Table),
    apps: nodesOf(BaseNodeResourceType.App),
    workflows: nodesOf(BaseNodeResourceType.Workflow),
    folders: nodesOf(BaseNodeResourceType.Folder),
    loading: isLoading,
    /** The failure, if there is nothing to show because of it. */
    error: data ? null : error,
    refetch,
  };
}

export const useMentionViews = (tableId?: string) =>
  useQuery({
    queryKey: queryKeys.tableViews(tableId ?? ''),
    queryFn: async () => (await getViewList(tableId!)).data,
    enabled: Boolean(tableId),
  });
