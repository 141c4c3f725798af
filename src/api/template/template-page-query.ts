import { z } from 'zod';

/** The query members that page through templates. The server fills in what is left out. */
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
