import { z } from 'zod';

import { v2RolloutBaseStatusSchema, v2RolloutSpaceStatusSchema } from './v2-rollout-items';
import { flagQuerySchema } from '../../flag-query';

const split = (text: string) => text.split(',').map((piece) => piece.trim());

/** Statuses as a list of texts, each of which may hold several with commas between them. */
const statusesSchema = <Status extends string>(status: z.ZodType<Status, Status>) =>
  z
    .transform((value: Status[]) => {
      if (typeof value === 'string') return split(value).filter(Boolean);
      return Array.isArray(value) ? value.flatMap((one) => (typeof one === 'string' ? split(one) : [one])) : value;
    })
    .pipe(z.array(status))
    .optional()
    .meta({ type: 'string' });

const skipSchema = z.coerce.number<number>().int().min(0).default(0);
const takeSchema = z.coerce.number<number>().int().min(1).max(500).optional();

export const getV2RolloutJobRoSchema = z.object({
  includeSpaces: flagQuerySchema.default(true),
  includeBases: flagQuerySchema.default(true),
  spaceStatuses: statusesSchema(v2RolloutSpaceStatusSchema),
  baseStatuses: statusesSchema(v2RolloutBaseStatusSchema),
  spaceSkip: skipSchema,
  baseSkip: skipSchema,
  spaceTake: takeSchema,
  baseTake: takeSchema,
});
export type IGetV2RolloutJobRo = z.input<typeof getV2RolloutJobRoSchema>;

/** Writes the statuses as one text with commas. */
export const serializeV2RolloutJobQuery = (query?: IGetV2RolloutJobRo) =>
  query && { ...query, spaceStatuses: query.spaceStatuses?.join(','), baseStatuses: query.baseStatuses?.join(',') };
