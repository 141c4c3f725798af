import { z } from 'zod';

import { factNodeSchema } from '../../resolvable-input';

export const baseIdSchema = z.string().optional().meta({
  description:
    'Once this parameter is passed in, the data will be requested as if it were from the creator themselves.',
});

export const tableIdSchema = z.string().meta({ description: 'select a table to watch' });

export const loopKeySchema = factNodeSchema.nullish().meta({
  description: 'An array variable to run the action for each item in the array.',
});

export const arrayKeySchema = factNodeSchema.nullish().meta({
  description: 'An array variable to generate the JSON body array for the request.',
});

export const fieldsOrderSchema = z.array(z.string()).optional().meta({ description: 'The order of the fields' });
