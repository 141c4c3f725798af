import { z } from 'zod';

import { FieldType } from '@/core/fields/field-type';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { attachmentUrlSchema } from './attachment-url';
import { SUPPORTEDTYPE } from './import-type';

export const ANALYZE_FILE = '/import/analyze';

export const analyzeRoSchema = z.object({ attachmentUrl: attachmentUrlSchema, fileType: z.enum(SUPPORTEDTYPE) });
export type IAnalyzeRo = z.infer<typeof analyzeRoSchema>;

export const analyzeColumnSchema = z.object({ type: z.enum(FieldType), name: z.string() });
export type IAnalyzeColumn = z.infer<typeof analyzeColumnSchema>;

export const analyzeVoSchema = z.object({
  worksheets: z.record(z.string(), z.object({ name: z.string(), columns: z.array(analyzeColumnSchema) })),
});
export type IAnalyzeVo = z.infer<typeof analyzeVoSchema>;

export const AnalyzeTableRoute = registerRoute({
  method: 'get',
  path: ANALYZE_FILE,
  description: 'Get a column info from analyze sheet',
  request: { query: analyzeRoSchema },
  responses: { 200: jsonResponse('Returns columnHeader analyze from file', analyzeVoSchema) },
  tags: ['import'],
});

export const analyzeFile = async (query: IAnalyzeRo) => apiClient.get<IAnalyzeVo>(ANALYZE_FILE, { params: query });
