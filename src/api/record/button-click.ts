import { z } from 'zod';

import { recordSchema } from '@/core/tables/record';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { cellParamsSchema } from './record-params';

export const BUTTON_CLICK = '/table/{tableId}/record/{recordId}/{fieldId}/button-click';

export const buttonClickVoSchema = z.object({
  runId: z.string().meta({ description: 'The run that the click started' }),
  tableId: z.string(),
  fieldId: z.string(),
  record: recordSchema.meta({ description: 'The record after the click' }),
});
export type IButtonClickVo = z.infer<typeof buttonClickVoSchema>;

export const ButtonClickRoute = registerRoute({
  method: 'post',
  path: BUTTON_CLICK,
  summary: 'Button click',
  description: 'Button click',
  request: { params: cellParamsSchema },
  responses: { 200: jsonResponse('Returns the clicked cell', buttonClickVoSchema) },
  tags: ['record'],
});

export const buttonClick = async (tableId: string, recordId: string, fieldId: string) =>
  apiClient.post<IButtonClickVo>(urlBuilder(BUTTON_CLICK, { tableId, recordId, fieldId }));
