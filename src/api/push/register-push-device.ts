import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const REGISTER_PUSH_DEVICE = '/push/device';

export enum PushPlatform {
  Ios = 'ios',
  Android = 'android',
}

/** The environment of Apple's push service for which a token is valid. */
export enum ApnsEnv {
  Sandbox = 'sandbox',
  Production = 'production',
}

export const pushDeviceSchema = z.object({
  platform: z.enum(PushPlatform),
  token: z.string().min(1).max(4096),
  apnsEnv: z.enum(ApnsEnv).optional(),
  deviceId: z.string().min(1).max(128).meta({ description: 'An id that the client chose for itself' }),
  locale: z.string().max(35).optional(),
  appVersion: z.string().max(32).optional(),
});
export type IPushDevice = z.infer<typeof pushDeviceSchema>;

export const registerPushDeviceRoute = registerRoute({
  method: 'post',
  path: REGISTER_PUSH_DEVICE,
  title: 'Register a device for push',
  request: { body: jsonBody(pushDeviceSchema) },
  responses: { 201: { description: 'Device registered' } },
  tags: ['push'],
});

export const registerPushDevice = async (device: IPushDevice, { signal }: { signal?: AbortSignal } = {}) =>
  apiClient.post<void>(REGISTER_PUSH_DEVICE, device, { signal });
