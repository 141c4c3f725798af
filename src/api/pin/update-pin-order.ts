import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { PinType } from './pin-type';

export const UPDATE_PIN_ORDER = '/pin/order';

export const updatePinOrderRoSchema = z.object({
  id: z.string(),
  type: z.enum(PinType),
  anchorId: z.string(),
  anchorType: z.enum(PinType),
  position: z.enum(['before', 'after']),
});
export type IUpdatePinOrderRo = z.infer<typeof updatePinOrderRoSchema>;

export const UpdatePinOrderRoute = registerRoute({
  method: 'put',
  path: UPDATE_PIN_ORDER,
  description: 'Update  pin order',
  request: { body: jsonBody(updatePinOrderRoSchema) },
  responses: { 200: { description: 'Update  pin order successfully' } },
  tags: ['pin'],
});

export const updatePinOrder = async (body: IUpdatePinOrderRo) => apiClient.put<void>(UPDATE_PIN_ORDER, body);
