import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';

export const ROW_HEIGHT = 44;

/** A node as it is drawn: how deep it lies, and whether it hides what it holds. */
export interface TreeEntry {
  node: IBaseNodeVo;
  depth: number;
  hasChildren: boolean;
  collapsed: boolean;
}

export const isFolder = ({ resourceType }: IBaseNodeVo): boolean => resourceType === BaseNodeResourceType.Folder;

/** The nodes by what holds them, in the order in which they are listed; those of the top level by the empty text. */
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

/** What the tree shows, from top to bottom. Nodes that hold each other in a circle are reached from nowhere. */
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

/** What holds a node, what holds that, and so on. */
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

/** All that lies in a node, however deep. */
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
