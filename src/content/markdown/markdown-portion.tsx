import type { ReactNode } from 'react';

import { Portions } from '@/ui/portions';

import { type MarkdownNode, sizeOf } from './markdown-tree';

const MIN_ROOM = 100;

/**
 * Draws as many things as there is `room` for, and more when the user asks: a short text can stand for very many. The last
 * one may want more than what is left, and is drawn in portions itself. Without `room` all of them are known to be few.
 */
export const drawPortion = (
  nodes: MarkdownNode[],
  room: number | undefined,
  draw: (nodes: MarkdownNode[], roomOfLast?: number) => ReactNode,
  key?: number,
) =>
  room === undefined || sizeOf(nodes) <= room ? (
    draw(nodes)
  ) : (
    <Portions key={key} items={nodes} size={Math.max(room, MIN_ROOM)} weigh={(node) => sizeOf([node])}>
      {draw}
    </Portions>
  );
