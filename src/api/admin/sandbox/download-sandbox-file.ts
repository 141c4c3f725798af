import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const DOWNLOAD_SANDBOX_FILE = '/admin/sandbox/{sandboxId}/files/download';

export const downloadSandboxFileQuerySchema = z.object({ path: z.string() });
export type IDownloadSandboxFileQuery = z.input<typeof downloadSandboxFileQuerySchema>;

export const downloadSandboxFileResponseSchema = z.object({
  content: z.string(),
  encoding: z.enum(['utf8', 'base64']),
  size: z.number(),
});
export type IDownloadSandboxFileResponse = z.infer<typeof downloadSandboxFileResponseSchema>;

export const downloadSandboxFile = async (sandboxId: string, query: IDownloadSandboxFileQuery) =>
  apiClient.get<IDownloadSandboxFileResponse>(urlBuilder(DOWNLOAD_SANDBOX_FILE, { sandboxId }), { params: query });
