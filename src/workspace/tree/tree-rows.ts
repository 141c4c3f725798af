import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

export const ROW_HEIGHT = 44;

/** A row of the tree: a node with its depth, and whether its contents are hidden. */
export interface TreeEntry {
  node: IBaseNodeVo;
  depth: number;
  hasChildren: boolean;
  collapsed: boolean;
}

export const isFolder = ({ resourceType }: IBaseNodeVo): boolean => resourceType === BaseNodeResourceType.Folder;

/** The nodes in each folder, in the order of the list. The key for the top level is an empty text. */
export function childrenByParent(nodes: IBaseNodeVo[]): Map<string, IBaseNodeVo[]> {
  const children = new Map<string, IBaseNodeVo[]>();
  for (const node of nodes) {
    const siblings = children.get(node.parentId || '');
    if (siblings) siblings.push(node);
    else children.set(node.parentId || '', [node]);
  }
  return children;
}

export const byOrder = (one: IBaseNodeVo, other: IBaseNodeVo) => one.order - other.order;

/** The rows of the tree from top to bottom. If folders contain each other in a circle, none of them appears. */
export function buildTreeRows(nodes: IBaseNodeVo[], expandedIds: ReadonlySet<string>): TreeEntry[] {
  const ids = new Set(nodes.map(({ id }) => id));
  const children = childrenByParent(nodes);
  const topLevel = nodes.filter(({ parentId }) => !parentId || !ids.has(parentId));
  const visited = new Set<string>();
  const rows: TreeEntry[] = [];

  const list = (siblings: IBaseNodeVo[], depth: number) => {
    for (const node of [...siblings].sort(byOrder)) {
      if (visited.has(node.id)) continue;
      visited.add(node.id);
      const held = children.get(node.id);
      const collapsed = isFolder(node) && !expandedIds.has(node.id);
      rows.push({ node, depth, hasChildren: held !== undefined, collapsed });
      if (held && !collapsed) list(held, depth + 1);
    }
  };
  list(topLevel, 0);
  return rows;
}

type Parents = ReadonlyMap<string, string | null>;

export const parentsOf = (nodes: IBaseNodeVo[]): Parents => new Map(nodes.map(({ id, parentId }) => [id, parentId]));

/** The ids of all folders around a node, beginning with the nearest one. */
export function ancestorsAmong(parents: Parents, nodeId: string): string[] {
  const seen = new Set([nodeId]);
  let id = parents.get(nodeId);
  while (id && parents.has(id) && !seen.has(id)) {
    seen.add(id);
    id = parents.get(id);
  }
  return [...seen].slice(1);
}

export const ancestorIdsOf = (nodes: IBaseNodeVo[], nodeId: string): string[] =>
  ancestorsAmong(parentsOf(nodes), nodeId);

/** The ids of everything in a folder, including the contents of its folders. */
export function descendantsOf(nodes: IBaseNodeVo[], nodeId: string): Set<string> {
  const children = childrenByParent(nodes);
  const found = new Set<string>();
  const waiting = [nodeId];
  for (let id = waiting.pop(); id !== undefined; id = waiting.pop()) {
    for (const child of children.get(id) ?? []) {
      if (found.has(child.id)) continue;
      found.add(child.id);
      waiting.push(child.id);
    }
  }
  return found;
}
