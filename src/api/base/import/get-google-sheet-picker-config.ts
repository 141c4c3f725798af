import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const IMPORT_GOOGLE_SHEET_PICKER_CONFIG = '/base/import-google-sheet/picker-config';

export const googleSheetPickerConfigVoSchema = z.object({ apiKey: z.string(), appId: z.string() });
export type IGoogleSheetPickerConfigVo = z.infer<typeof googleSheetPickerConfigVoSchema>;

export const GoogleSheetPickerConfigRoute = registerRoute({
  method: 'get',
  path: IMPORT_GOOGLE_SHEET_PICKER_CONFIG,
  title: 'Get Google Picker configuration',
  summary: 'get Google Picker client config',
  description: 'Public client config for opening the Google Picker (API key and Cloud project number)',
  responses: { 200: jsonResponse('Returns the Picker API key and app id.', googleSheetPickerConfigVoSchema) },
  tags: ['base'],
});

export const getGoogleSheetPickerConfig = async () =>
  apiClient.get<IGoogleSheetPickerConfigVo>(IMPORT_GOOGLE_SHEET_PICKER_CONFIG);
