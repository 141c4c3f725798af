import { z } from 'zod';

/** The parameters that select a part of a list of templates. Each has a default on the server. */
export const templatePageQuery = (defaultTake: number) => ({
  skip: z.coerce
    .number<number>()
    .optional()
    .meta({ default: 0, example: 0, description: 'The templates count you want to skip' }),
  take: z.coerce
    .number<number>()
    .optional()
    .meta({ default: defaultTake, example: defaultTake, description: 'The templates count you want to take' }),
});
