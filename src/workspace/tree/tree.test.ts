import type { IBaseNodeVo } from '@/api/base-node/base-node';

import {
  depthLimitOf,
  dropTargetAt,
  type MoveRequest,
  moveRequestFor,
  moveTargetFolders,
  shiftRequestFor,
} from './moves';
import { buildTreeRows, descendantsOf } from './tree-rows';

/** Makes nodes from a drawing. Each line is a node, indented below its folder. Folders have capital letters. */
function plant(drawing: string): IBaseNodeVo[] {
  const path: string[] = [];
  return drawing
    .trim()
    .split('\n')
    .map((line, order) => {
      const id = line.trim();
      const depth = line.search(/\S/) / 2;
      path.splice(depth, Infinity, id);
      const resourceType = id < 'a' ? 'folder' : 'table';
      return { id, parentId: path[depth - 1] ?? null, order, resourceType, resourceMeta: { name: id } } as IBaseNodeVo;
    });
}

const nodes = plant(`
A
  B
    c
  d
E
f`);
const byId = (id: string) => nodes.find((node) => node.id === id)!;

/** Drops a node at this height, measured in rows. */
function drop(id: string, height: number): MoveRequest | undefined {
  const rows = buildTreeRows(nodes, new Set(['A', 'B']));
  const own = descendantsOf(nodes, id);
  const limit = depthLimitOf(nodes, byId(id), 2);
  return moveRequestFor(rows, byId(id), dropTargetAt(rows, height * 44, id, own, limit), own, limit);
}

test.each([
  ['a table into a folder of any depth', 'f', 1.5, { parentId: 'B' }],
  ['a table between two rows', 'f', 3.1, { anchorId: 'd', position: 'before' }],
  ['a folder that fits into another', 'E', 0.5, { parentId: 'A' }],
  ['a folder onto one that is too deep for it', 'E', 1.5, { anchorId: 'B', position: 'before' }],
  ['a folder between rows that are too deep for it', 'E', 2.5, undefined],
  ['a folder into itself', 'A', 1.5, undefined],
  ['a row before the one that it stands before', 'E', 5.1, undefined],
  ['a row below the last one', 'd', 9, { anchorId: 'f', position: 'after' }],
])('a drop of %s', (_, id, height, expected) => {
  expect(drop(id, height)).toEqual(expected);
});

test('the menu offers only folders into which the node may go', () => {
  const offered = (id: string) => moveTargetFolders(nodes, byId(id), 2).map((folder) => folder.id);
  expect([offered('d'), offered('E'), offered('A')]).toEqual([['A', 'B', 'E'], ['A'], []]);
});

test('a key moves a node past the next one in the same folder', () => {
  expect(shiftRequestFor(nodes, byId('B'), 1)).toEqual({ anchorId: 'd', position: 'after' });
  expect(shiftRequestFor(nodes, byId('E'), -1)).toEqual({ anchorId: 'A', position: 'before' });
  expect(shiftRequestFor(nodes, byId('f'), 1)).toBeUndefined();
});
