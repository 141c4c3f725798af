import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { attachmentUrlSchema } from './attachment-url';
import { SUPPORTEDTYPE } from './import-type';

export const INPLACE_IMPORT_TABLE = '/import/{baseId}/{tableId}';

export const inplaceImportOptionRoSchema = z.object({
  attachmentUrl: attachmentUrlSchema,
  fileType: z.enum(SUPPORTEDTYPE),
  insertConfig: z.object({
    sourceWorkSheetKey: z.string(),
    excludeFirstRow: z.boolean(),
    sourceColumnMap: z.record(z.string(), z.number().nullable()),
  }),
  notification: z.boolean().optional(),
});
export type IInplaceImportOptionRo = z.infer<typeof inplaceImportOptionRoSchema>;

export const inplaceImportTableFromFileRoute = registerRoute({
  method: 'patch',
  path: INPLACE_IMPORT_TABLE,
  description: 'import table inplace',
  request: {
    params: z.object({ baseId: z.string(), tableId: z.string() }),
    body: jsonBody(inplaceImportOptionRoSchema),
  },
  responses: { 200: { description: 'Successfully import table inplace' } },
  tags: ['import'],
});

export const inplaceImportTableFromFile = async (baseId: string, tableId: string, body: IInplaceImportOptionRo) =>
  apiClient.patch<void>(urlBuilder(INPLACE_IMPORT_TABLE, { baseId, tableId }), body);
