import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';

export const watchedTable = {
  tableId: z.string().meta({ description: 'select a table to watch' }),
  filter: filterSchema.optional(),
};

export const watchedFields = {
  ...watchedTable,
  watchFieldIds: z.array(z.string()).meta({
    description:
      'Changes to the chosen fields will trigger the event. If monitoring all fields, any future fields created will also be monitored.',
    examples: [['fld1', 'fld2'], ['all']],
  }),
};
