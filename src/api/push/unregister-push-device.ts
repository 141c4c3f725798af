import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { pushDeviceSchema, REGISTER_PUSH_DEVICE } from './register-push-device';

export const unregisterPushDeviceRoSchema = pushDeviceSchema.pick({ deviceId: true });

export const unregisterPushDeviceRoute = registerRoute({
  method: 'delete',
  path: REGISTER_PUSH_DEVICE,
  title: 'Release a device from push',
  request: { body: jsonBody(unregisterPushDeviceRoSchema) },
  responses: { 200: { description: 'Device released' } },
  tags: ['push'],
});

export const unregisterPushDevice = async (deviceId: string) =>
  apiClient.delete<void>(REGISTER_PUSH_DEVICE, { data: { deviceId } });
