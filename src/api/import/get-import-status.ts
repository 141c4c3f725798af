import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const GET_IMPORT_STATUS = '/import/status/{tableId}';

export const importStatusVoSchema = z.object({
  tableId: z.string(),
  status: z.enum(['pending', 'running', 'completed', 'failed', 'not_found']),
  successCount: z.number().optional(),
  failedCount: z.number().optional(),
  message: z.string().optional(),
  errorReportUrl: z.string().optional(),
});
export type IImportStatusVo = z.infer<typeof importStatusVoSchema>;

export const getImportStatus = async (tableId: string) =>
  apiClient.get<IImportStatusVo>(urlBuilder(GET_IMPORT_STATUS, { tableId }));
