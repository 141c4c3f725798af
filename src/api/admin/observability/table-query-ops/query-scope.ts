import { z } from 'zod';

const idSchema = z.string().trim().min(1).optional();

/** Where the advisor is to look. */
export const queryScope = { spaceId: idSchema, baseId: idSchema, tableId: idSchema };

export const SCOPE_EXAMPLE = { tableId: 'tblXXXXXXX' };

type IQueryScope = z.output<z.ZodObject<typeof queryScope>>;

/** For what costs too much to be done for the whole instance. */
export function requireScope(
  { spaceId, baseId, tableId }: IQueryScope,
  { addIssue }: { addIssue: (message: string) => void },
) {
  if (!(spaceId ?? baseId ?? tableId)) addIssue('Provide spaceId, baseId, or tableId');
}
