import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const LIST_SANDBOX_FILES = '/admin/sandbox/{sandboxId}/files';

export const listSandboxFilesQuerySchema = z.object({ path: z.string().default('/home/agent') });
export type IListSandboxFilesQuery = z.input<typeof listSandboxFilesQuerySchema>;

export const sandboxFileEntrySchema = z.object({
  name: z.string(),
  type: z.enum(['file', 'dir', 'symlink']),
  size: z.number(),
  modifiedTime: z.number().meta({ description: 'Unix timestamp in seconds' }),
});

export const listSandboxFilesResponseSchema = z.object({ path: z.string(), entries: z.array(sandboxFileEntrySchema) });
export type IListSandboxFilesResponse = z.infer<typeof listSandboxFilesResponseSchema>;

export const listSandboxFiles = async (sandboxId: string, query?: IListSandboxFilesQuery) =>
  apiClient.get<IListSandboxFilesResponse>(urlBuilder(LIST_SANDBOX_FILES, { sandboxId }), { params: query });
