import { type IRecord, recordSchema } from '@/core/tables/record';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { cellParamsSchema } from './record-params';

export const BUTTON_RESET = '/table/{tableId}/record/{recordId}/{fieldId}/button-reset';

export const ButtonResetRoute = registerRoute({
  method: 'post',
  path: BUTTON_RESET,
  summary: 'Button reset',
  description: 'Button reset',
  request: { params: cellParamsSchema },
  responses: { 200: jsonResponse('Returns the reset cell', recordSchema) },
  tags: ['record'],
});

export const buttonReset = async (tableId: string, recordId: string, fieldId: string) =>
  apiClient.post<IRecord>(urlBuilder(BUTTON_RESET, { tableId, recordId, fieldId }));
