import { z } from 'zod';

import { apiClient } from '../../api-client';
import { baseParamsSchema } from '../../base/base-params';
import { jsonBody, jsonResponse, NULLABLE_BODY, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { filterLinkRecordsVoSchema } from '../../view/filter-link-records';

export const GET_FILTER_LINK_RECORDS = '/base/{baseId}/workflow/{tableId}/filter-link-records';

/** The filter, or null. */
export const getFilterLinkRecordsRoSchema = z.any();

export const workflowFilterLinkRecordsVoSchema = filterLinkRecordsVoSchema;
export type IWorkflowFilterLinkRecordsVo = z.infer<typeof workflowFilterLinkRecordsVoSchema>;

export const getWorkflowFilterLinkRecordsRoute = registerRoute({
  method: 'post',
  path: GET_FILTER_LINK_RECORDS,
  title: 'Post project workflow filter link records',
  request: { params: baseParamsSchema.extend({ tableId: z.string() }), body: jsonBody(getFilterLinkRecordsRoSchema) },
  responses: { 200: jsonResponse('Successful response', workflowFilterLinkRecordsVoSchema) },
  tags: ['automation'],
});

export const getWorkflowFilterLinkRecords = async (baseId: string, tableId: string, body: unknown) =>
  apiClient.post<IWorkflowFilterLinkRecordsVo>(
    urlBuilder(GET_FILTER_LINK_RECORDS, { baseId, tableId }),
    body,
    NULLABLE_BODY,
  );
