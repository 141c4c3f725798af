import { z } from 'zod';

/** The parameters of a list whose pages have numbers. */
export const numberedPageQuery = (defaultPageSize: number, maxPageSize: number) => ({
  page: z.coerce.number<number>().min(1).default(1),
  pageSize: z.coerce.number<number>().min(1).max(maxPageSize).default(defaultPageSize),
});

/** A page of such a list. `total` is the number of items on all pages. */
export const numberedPageSchema = <Item extends z.ZodType>(item: Item) =>
  z.object({ data: z.array(item), total: z.number(), page: z.number(), pageSize: z.number() });
