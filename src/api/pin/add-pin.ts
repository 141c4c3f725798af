import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { PinType } from './pin-type';

export const ADD_PIN = '/pin/';

export const addPinRoSchema = z.object({ type: z.enum(PinType), id: z.string() });
export type IAddPinRo = z.infer<typeof addPinRoSchema>;

export const AddPinRoute = registerRoute({
  method: 'post',
  path: ADD_PIN,
  description: 'Add pin',
  request: { body: jsonBody(addPinRoSchema) },
  responses: { 201: { description: 'Add pin successfully' } },
  tags: ['pin'],
});

export const addPin = async (body: IAddPinRo) => apiClient.post<void>(ADD_PIN, body);
