import { z } from 'zod';

export const getListSchemaVo = <Item extends z.ZodType>(item: Item) =>
  z.object({ total: z.number(), list: z.array(item) });
