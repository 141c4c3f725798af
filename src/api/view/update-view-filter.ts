import { filterRoSchema, type IFilterRo } from '@/core/filter/filter';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_FILTER = '/table/{tableId}/view/{viewId}/filter';

export const UpdateViewFilterRoute = registerRoute({
  method: 'put',
  path: VIEW_FILTER,
  description: 'Update view filter',
  request: {
    params: viewParamsSchema,
    body: jsonBody(
      filterRoSchema.meta({
        type: 'object',
        example: {
          filter: {
            filterSet: [{ isSymbol: false, fieldId: 'fldXXXXXXX', value: 'value', operator: 'is' }],
            conjunction: 'and',
          },
        },
      }),
    ),
  },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewFilter = async (tableId: string, viewId: string, body: IFilterRo) =>
  apiClient.put<void>(urlBuilder(VIEW_FILTER, { tableId, viewId }), body);
