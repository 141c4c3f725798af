import { type IUpdateFieldRo, updateFieldRoSchema } from '@/core/fields/field-requests';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const UPDATE_FIELD = '/table/{tableId}/field/{fieldId}';

export const UpdateFieldRoute = registerRoute({
  method: 'patch',
  path: UPDATE_FIELD,
  summary: 'Update field',
  description:
    "Update the properties of a field: name, description and dbFieldName. In v2 also the unique and notNull constraints, the options that the field's current type supports, its lookup or link configuration (lookupOptions) and the audit option trackedFieldIds, where an empty list tracks all editable fields. Options that the type does not support are rejected. To change the type, and in v1 also constraints or options, convert the field with its complete configuration.",
  request: { params: fieldParamsSchema, body: jsonBody(updateFieldRoSchema) },
  responses: { 200: { description: 'Updated Successfully' } },
  tags: ['field'],
});

export const updateField = async (tableId: string, fieldId: string, body: IUpdateFieldRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_FIELD, { tableId, fieldId }), body);
