import { z } from 'zod';

/** The query members of a list that is read by the number of its page. */
export const numberedPageQuery = (defaultPageSize: number, maxPageSize: number) => ({
  page: z.coerce.number<number>().min(1).default(1),
  pageSize: z.coerce.number<number>().min(1).max(maxPageSize).default(defaultPageSize),
});

/** Such a page. `total` counts the entries of all pages. */
export const numberedPageSchema = <Item extends z.ZodType>(item: Item) =>
  z.object({ data: z.array(item), total: z.number(), page: z.number(), pageSize: z.number() });
