import { z } from 'zod';

import { apiClient } from '../../api-client';
import { notifyVoSchema } from '../../attachments/notify';
import { CREATE_SOURCE_HEADER, CREATE_SOURCE_IMPORT } from '../../headers';
import { jsonBody, registerRoute } from '../../route';
import { createBaseVoSchema } from '../create-base';

export const IMPORT_BASE = '/base/import';

export const importBaseRoSchema = z.object({
  notify: notifyVoSchema.meta({ description: 'The uploaded file' }),
  spaceId: z.string().meta({ description: 'The space that receives the project' }),
});
export type IImportBaseRo = z.infer<typeof importBaseRoSchema>;

const idMapSchema = z.record(z.string(), z.string());

/** Each map gives the new ids by the ids in the imported file. */
export const importBaseVoSchema = z.object({
  base: createBaseVoSchema,
  tableIdMap: idMapSchema,
  fieldIdMap: idMapSchema,
  viewIdMap: idMapSchema,
});
export type IImportBaseVo = z.infer<typeof importBaseVoSchema>;

export const importSourceHeaders = { [CREATE_SOURCE_HEADER]: CREATE_SOURCE_IMPORT };

export const ImportBaseRoute = registerRoute({
  method: 'post',
  path: IMPORT_BASE,
  title: 'Import project',
  summary: 'import a project',
  description: 'Import a project into the target space.',
  request: { body: jsonBody(importBaseRoSchema) },
  responses: { 200: { description: 'import successfully' } },
  tags: ['base'],
});

export const importBase = async (body: IImportBaseRo) =>
  apiClient.post<IImportBaseVo>(IMPORT_BASE, body, { headers: importSourceHeaders });
