import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { copyVoSchema, type ICopyVo } from '../selection/copy';
import { rangesQuerySchema, RangeType } from '../selection/ranges';
import { rangesParams } from '../selection/ranges-params';
import { urlBuilder } from '../url';
import { shareParamsSchema } from './share-params';

export const SHARE_VIEW_COPY = '/share/{shareId}/view/copy';

const position = z.number().int().min(0);
const rangesSchema = z.array(z.tuple([position, position])).min(1);

/** Reports each problem with its place in the list, unlike the reader for selections in a table. */
function readRanges(text: string, context: z.RefinementCtx) {
  let ranges: unknown;
  try {
    ranges = JSON.parse(text);
  } catch {
    context.addIssue('ranges must be valid JSON');
    return z.NEVER;
  }
  const { data, error } = rangesSchema.safeParse(ranges);
  error?.issues.forEach(({ path, message }) => context.addIssue({ code: 'custom', path, message }));
  return data ?? z.NEVER;
}

interface ISelection {
  ranges: [number, number][];
  type?: RangeType;
}

/** Cells are selected by two corners, rows and columns by any number of ranges. */
function checkSelection({ ranges, type }: ISelection, context: z.RefinementCtx) {
  const complain = (message: string, ...at: number[]) =>
    context.addIssue({ code: 'custom', path: ['ranges', ...at], message });
  if (type) {
    ranges.forEach(([first, last], index) => {
      if (first > last) complain('Selection ranges must be ascending', index);
    });
    return;
  }
  const [from, to] = ranges;
  if (ranges.length !== 2) complain('Cell selections require exactly two coordinates');
  else if (from[0] > to[0] || from[1] > to[1]) {
    complain('Cell selection coordinates must be ordered from top-left to bottom-right');
  }
}

export const shareViewCopyQuerySchema = rangesQuerySchema
  .pick({
    filterByOql: true,
    filter: true,
    search: true,
    orderBy: true,
    groupBy: true,
    collapsedGroupIds: true,
    queryId: true,
    projection: true,
    type: true,
  })
  .extend({
    ranges: z.string().transform(readRanges).meta({
      type: 'string',
      description: 'Selection coordinates encoded as JSON',
      example: '[[0, 0], [1, 1]]',
    }),
  })
  .superRefine(checkSelection);
export type IShareViewCopyQuery = z.output<typeof shareViewCopyQuerySchema>;

export const ShareViewCopyRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_COPY,
  description: 'Copy operations in Share view',
  request: { params: shareParamsSchema, query: shareViewCopyQuerySchema },
  responses: { 200: jsonResponse('Copy content', copyVoSchema) },
  tags: ['share'],
});

export const shareViewCopy = async (shareId: string, query: IShareViewCopyQuery) =>
  apiClient.get<ICopyVo>(urlBuilder(SHARE_VIEW_COPY, { shareId }), { params: rangesParams(query) });
