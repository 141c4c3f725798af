import { z } from 'zod';

const idSchema = z.string().trim().min(1).optional();

/** Limits the advisor to a space, a base or a table. */
export const queryScope = { spaceId: idSchema, baseId: idSchema, tableId: idSchema };

export const SCOPE_EXAMPLE = { tableId: 'tblXXXXXXX' };

type IQueryScope = z.output<z.ZodObject<typeof queryScope>>;

/** Refuses a request that names no space, base or table: the analysis would be too expensive for the whole instance. */
export function requireScope(
  { spaceId, baseId, tableId }: IQueryScope,
  { addIssue }: { addIssue: (message: string) => void },
) {
  if (!(spaceId ?? baseId ?? tableId)) addIssue('Provide spaceId, baseId, or tableId');
}
