import { z } from 'zod';

import { apiClient } from '../api-client';
import { buttonClickVoSchema, type IButtonClickVo } from '../record/button-click';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { shareParamsSchema } from './share-params';

export const SHARE_VIEW_BUTTON_CLICK = '/share/{shareId}/view/record/{recordId}/{fieldId}/button-click';

export const ShareViewButtonClickRoute = registerRoute({
  method: 'post',
  path: SHARE_VIEW_BUTTON_CLICK,
  summary: 'Button click',
  description: 'Button click',
  request: { params: shareParamsSchema.extend({ recordId: z.string(), fieldId: z.string() }) },
  responses: { 200: jsonResponse('Returns the clicked cell', buttonClickVoSchema) },
  tags: ['share'],
});

export const shareViewButtonClick = async (shareId: string, recordId: string, fieldId: string) =>
  apiClient.post<IButtonClickVo>(urlBuilder(SHARE_VIEW_BUTTON_CLICK, { shareId, recordId, fieldId }));
