import { z } from 'zod';

import { fieldVoSchema, type IFieldVo } from '@/core/fields/field-record';
import { getFieldsQuerySchema, type IGetFieldsQuery } from '@/core/fields/field-requests';

import { apiClient } from '../api-client';
import { withoutFalseFlags } from '../flag-query';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_FIELD_LIST = '/table/{tableId}/field';

export const GetFieldListRoute = registerRoute({
  method: 'get',
  path: GET_FIELD_LIST,
  summary: 'List fields',
  description: 'Retrieve the fields of a table.',
  request: { params: z.object({ tableId: z.string() }), query: getFieldsQuerySchema },
  responses: { 200: jsonResponse('The fields of the table', z.array(fieldVoSchema)) },
  tags: ['field'],
});

export const getFields = async (tableId: string, query?: IGetFieldsQuery) =>
  apiClient.get<IFieldVo[]>(urlBuilder(GET_FIELD_LIST, { tableId }), { params: withoutFalseFlags(query) });
