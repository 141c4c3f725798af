import { z } from 'zod';

/** The place for imported tables: a new base in a space, or an existing base. */
export const importTargetShape = {
  spaceId: z.string().optional().meta({
    description:
      "Target space for the new project. Required only when baseId is omitted; when importing into an existing project the project's own space is used and spaceId is ignored.",
  }),
  baseId: z.string().optional().meta({
    description:
      'Import into this existing project (add its tables) instead of creating a new one. When omitted, a new project named baseName is created in spaceId.',
  }),
};

interface IImportTarget {
  spaceId?: string;
  baseId?: string;
  baseName?: string;
}

export function requireImportTarget({ spaceId, baseId, baseName }: IImportTarget, context: z.RefinementCtx) {
  const refuse = (name: string) =>
    context.addIssue({ code: 'custom', path: [name], message: `${name} is required when baseId is not provided.` });
  if (!baseId && !baseName) refuse('baseName');
  if (!baseId && !spaceId) refuse('spaceId');
}

export const importRecordsSchema = z
  .boolean()
  .optional()
  .meta({ description: 'Import record data (default true). When false only the structure is created.' });
