import { z } from 'zod';

import { apiClient } from '../../api-client';
import { flagQuerySchema } from '../../flag-query';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { baseParamsSchema } from '../base-params';

export const EXPORT_BASE = '/base/{baseId}/export';

export const exportBaseQuerySchema = z.object({ includeData: flagQuerySchema.default(true) });

export interface IExportBaseOptions {
  /** The data are exported unless this is false. */
  includeData?: boolean;
}

export const ExportBaseRoute = registerRoute({
  method: 'get',
  path: EXPORT_BASE,
  title: 'Export project',
  description: 'Export a project, with its data or without.',
  request: { params: baseParamsSchema, query: exportBaseQuerySchema },
  responses: { 200: { description: 'export successfully' } },
  tags: ['base'],
});

export const exportBase = async (baseId: string, { includeData = true }: IExportBaseOptions = {}) =>
  apiClient.get<unknown>(urlBuilder(EXPORT_BASE, { baseId }), { params: { includeData } });
