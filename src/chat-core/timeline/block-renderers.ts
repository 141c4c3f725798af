import type { BlockKind, TimelineBlock } from './timeline-block';

/** One way of drawing for each kind of block. The context is whatever the drawing needs beside the block. */
export type BlockRenderers<Context, Result> = {
  [Kind in BlockKind]: (block: Extract<TimelineBlock, { kind: Kind }>, context: Context) => Result;
};

export const defineBlockRenderers = <Context, Result>(renderers: BlockRenderers<Context, Result>) => renderers;

export function renderBlock<Context, Result>(
  renderers: BlockRenderers<Context, Result>,
  block: TimelineBlock,
  context: Context,
): Result {
  const render = renderers[block.kind] as (block: TimelineBlock, context: Context) => Result;
  return render(block, context);
}
