/*
 * Answers the calls on the tree of nodes in a base. The tree is kept as the flat nodes array
 * shared with the workspace, where parentId links a node to its folder and order ranks it among
 * its siblings. Each handler first checks the caller's right to the base; creating and moving then
 * go through findPlace, which refuses a place that would break the tree. Copying and deleting walk
 * down through the children by recursion.
 */
import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { CreateBaseNodeRoute } from '@/api/base-node/create-base-node';
import { DeleteBaseNodeRoute } from '@/api/base-node/delete-base-node';
import { DuplicateBaseNodeRoute } from '@/api/base-node/duplicate-base-node';
import { GetBaseNodeTreeRoute } from '@/api/base-node/get-base-node-tree';
import { type IMoveBaseNodeRo, MoveBaseNodeRoute } from '@/api/base-node/move-base-node';
import { UpdateBaseNodeRoute } from '@/api/base-node/update-base-node';
import type { Action } from '@/core/access/action';
import { HttpErrorCode } from '@/core/http-error';

import { type AppNode, copyApp } from '../app/built-apps';
import { placeBeside } from '../place-beside';
import { findPermittedBase } from '../rights';
import { answer, Refusal } from '../router';
import { copyRoutine } from '../routine/routines';
import type { Session } from '../sessions';
import { copyTable, fillTable, type TableNode } from '../table/table-content';
import { addNode, type TreeNode, nodes } from '../workspace';

const MAX_FOLDER_DEPTH = 2;

const toNodeVo = ({ baseId: _, ...node }: TreeNode): IBaseNodeVo => node;

/**
 * A node of another base is refused just like an unknown one, so a right checked for one base does
 * not reach into another.
 */
const findNode = (baseId: string, nodeId: string): TreeNode => {
  const node = nodes.find(({ id }) => id === nodeId);
  if (node?.baseId !== baseId) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Node not found');
  return node;
};

/** The node that a call names, if the caller may change it. */
function findOwnNode(call: { params: { baseId: string; nodeId: string }; session: Session }): TreeNode {
  const { id: baseId } = findPermittedBase(call, 'base|update');
  return findNode(baseId, call.params.nodeId);
}

/**
 * Climbs from other through its parents until it meets node or passes the top. A node therefore
 * holds itself too.
 */
const holds = (node: TreeNode, other?: TreeNode | null): boolean =>
  Boolean(other) && (other === node || holds(node, parentOf(other!)));

const parentOf = ({ baseId, parentId }: TreeNode) => (parentId ? findNode(baseId, parentId) : null);

const depthOf = (node: TreeNode): number => {
  const parent = parentOf(node);
  return parent ? 1 + depthOf(parent) : 0;
};

/** How many folders lie in each other here, the node itself included. */
const folderLevels = (node: TreeNode): number =>
  node.resourceType === BaseNodeResourceType.Folder
    ? 1 + Math.max(0, ...nodes.filter(({ parentId }) => parentId === node.id).map(folderLevels))
    : 0;

/** Finds the folder that is to take a node, which may be new, unless it can't. */
function findPlace(
  baseId: string,
  parentId: string | null | undefined,
  levels: number,
  node?: TreeNode,
): TreeNode | null {
  const parent = parentId ? findNode(baseId, parentId) : null;
  const refuse = (message: string) => {
    throw new Refusal(HttpErrorCode.VALIDATION_ERROR, message);
  };
  if (parent && parent.resourceType !== BaseNodeResourceType.Folder) refuse('Only a folder can hold something');
  // A loop of parents would make holds and depthOf recurse without end.
  if (node && holds(node, parent)) refuse('A folder cannot hold itself');
  const depth = parent ? 1 + depthOf(parent) : 0;
  // A new folder inside a nested one gives 2 + 1 = 3 and is refused. A folder with a subfolder has
  // two levels, so it fits at the top (0 + 2) but not in another folder (1 + 2). Other nodes have
  // no levels and may lie in the deepest folder.
  if (levels && depth + levels > MAX_FOLDER_DEPTH) refuse('Folders cannot be nested this deep');
  return parent;
}

/** Moves a node beside another one, or to the end of a folder. */
function moveNode(node: TreeNode, { parentId, anchorId, position = 'after' }: IMoveBaseNodeRo) {
  // An anchor outweighs parentId: the node goes to the folder where the anchor lies.
  const wanted = anchorId ? findNode(node.baseId, anchorId).parentId : parentId;
  // findPlace throws before the assignment, so a refused move leaves the node as it was.
  node.parentId = findPlace(node.baseId, wanted, folderLevels(node), node)?.id ?? null;
  // Sorts the node behind its new siblings, which is its place when there is no anchor. The
  // numbering below replaces the Infinity.
  node.order = Infinity;
  const siblings = nodes
    .filter((other) => other.baseId === node.baseId && other.parentId === node.parentId)
    .sort((one, other) => one.order - other.order);
  const placed = anchorId ? placeBeside(siblings, node, { anchorId, position }) : siblings;
  // Numbers the whole folder from 1 again: when C moves before A in A 1, B 2, C 3, the result is C
  // 1, A 2, B 3.
  placed.forEach((sibling, index) => {
    sibling.order = index + 1;
  });
}

/** Copies a node with what belongs to it. Nothing of the copy is active or published. */
function copyNode(node: TreeNode, name: string, createdBy: string, parentId = node.parentId): TreeNode {
  const { baseId, resourceType, resourceMeta } = node;
  // The copy lies as deep as its original, so the depth limit needs no new check here.
  const copy = addNode({ baseId, parentId, resourceType, resourceMeta: { name, icon: resourceMeta.icon }, createdBy });
  if (resourceType === BaseNodeResourceType.Table) copyTable(node as TableNode, copy as TableNode);
  if (resourceType === BaseNodeResourceType.App) copyApp(node as AppNode, copy as AppNode);
  if (resourceType === BaseNodeResourceType.Routine) copyRoutine(node.resourceId, copy.resourceId);
  for (const child of nodes.filter((other) => other.parentId === node.id)) {
    copyNode(child, child.resourceMeta.name, createdBy, copy.id);
  }
  return copy;
}

/** Removes a node, and all that lies in it when it is a folder. */
function removeNode(node: TreeNode) {
  // filter returns a new array, so the splices further down do not disturb this loop.
  nodes.filter(({ parentId }) => parentId === node.id).forEach(removeNode);
  nodes.splice(nodes.indexOf(node), 1);
}

/**
 * As a Record over the enum, this does not compile until a new resource type has its right here.
 */
const rightToCreate: Record<BaseNodeResourceType, Action> = {
  [BaseNodeResourceType.Table]: 'table|create',
  [BaseNodeResourceType.Dashboard]: 'base|update',
  [BaseNodeResourceType.Workflow]: 'automation|create',
  [BaseNodeResourceType.App]: 'app|create',
  [BaseNodeResourceType.Folder]: 'base|update',
  [BaseNodeResourceType.Routine]: 'routine|create',
};

export const baseNodeAnswers = [
  answer(GetBaseNodeTreeRoute, (call) => {
    const base = findPermittedBase(call, 'base|read');
    return {
      nodes: nodes.filter(({ baseId }) => baseId === base.id).map(toNodeVo),
      maxFolderDepth: MAX_FOLDER_DEPTH,
    };
  }),

  answer(CreateBaseNodeRoute, (call) => {
    const { resourceType, parentId, name = 'Table' } = call.body;
    const { id: baseId } = findPermittedBase(call, rightToCreate[resourceType]);
    // Called for its refusals, before anything is added. A new folder counts as one level, any
    // other node as none.
    findPlace(baseId, parentId, Number(resourceType === BaseNodeResourceType.Folder));
    const createdBy = call.session.user.me.id;
    const node = addNode({ baseId, parentId, resourceType, resourceMeta: { name }, createdBy });
    if (call.body.resourceType === BaseNodeResourceType.Table) fillTable(node as TableNode, call.body);
    return toNodeVo(node);
  }),

  answer(UpdateBaseNodeRoute, (call) => {
    const node = findOwnNode(call);
    Object.assign(node.resourceMeta, call.body);
    return toNodeVo(node);
  }),

  answer(DuplicateBaseNodeRoute, (call) => {
    const node = findOwnNode(call);
    // The ending goes to the copied node itself, as in "Plan copy"; what lies in it keeps its
    // names.
    const { name = `${node.resourceMeta.name} copy` } = call.body;
    return toNodeVo(copyNode(node, name, call.session.user.me.id));
  }),

  answer(MoveBaseNodeRoute, (call) => {
    const node = findOwnNode(call);
    moveNode(node, call.body);
    return toNodeVo(node);
  }),

  answer(DeleteBaseNodeRoute, (call) => {
    const node = findOwnNode(call);
    removeNode(node);
    // The node has left the array, but the object still holds what the answer needs.
    return { resourceId: node.resourceId, resourceType: node.resourceType };
  }),
];
