import type { z } from 'zod';

import { type IRecord, recordSchema } from '@/core/tables/record';

import { apiClient } from '../api-client';
import { formSubmitRoSchema } from '../record/form-submit';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { shareParamsSchema } from './share-params';

export const SHARE_VIEW_FORM_SUBMIT = '/share/{shareId}/view/form-submit';

export const shareViewFormSubmitRoSchema = formSubmitRoSchema.omit({ viewId: true });
export type IShareViewFormSubmitRo = z.infer<typeof shareViewFormSubmitRoSchema>;

export const ShareViewFormSubmitRouter = registerRoute({
  method: 'post',
  path: SHARE_VIEW_FORM_SUBMIT,
  description: 'share form view submit new record',
  request: { params: shareParamsSchema, body: jsonBody(shareViewFormSubmitRoSchema) },
  responses: { 201: jsonResponse('Successfully submit', recordSchema) },
  tags: ['share'],
});

export const shareViewFormSubmit = async ({
  shareId,
  fields,
  typecast,
}: { shareId: string } & IShareViewFormSubmitRo) =>
  apiClient.post<IRecord>(urlBuilder(SHARE_VIEW_FORM_SUBMIT, { shareId }), { fields, typecast });
