import type { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { addPinRoSchema } from './add-pin';

export const DELETE_PIN = '/pin';

export const deletePinRoSchema = addPinRoSchema;
export type IDeletePinRo = z.infer<typeof deletePinRoSchema>;

export const DeletePinRoute = registerRoute({
  method: 'delete',
  path: DELETE_PIN,
  description: 'Delete pin',
  request: { query: deletePinRoSchema },
  responses: { 200: { description: 'Delete pin successfully' } },
  tags: ['pin'],
});

export const deletePin = async (query: IDeletePinRo) => apiClient.delete<void>(DELETE_PIN, { params: query });
