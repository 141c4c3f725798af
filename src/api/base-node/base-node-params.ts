import { z } from 'zod';

export const baseNodeParamsSchema = z.object({ baseId: z.string(), nodeId: z.string() });

export const baseNodeFolderParamsSchema = z.object({ baseId: z.string(), folderId: z.string() });
