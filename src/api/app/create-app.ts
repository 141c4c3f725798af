import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';

export const CREATE_APP = '/base/{baseId}/app';

export const createAppRoSchema = z.object({ name: z.string().min(1).max(100) });
export type ICreateAppRo = z.infer<typeof createAppRoSchema>;

export const createAppVoSchema = z.object({ id: z.string(), name: z.string() });
export type ICreateAppVo = z.infer<typeof createAppVoSchema>;

export const createApp = async (baseId: string, body: ICreateAppRo) =>
  apiClient.post<ICreateAppVo>(urlBuilder(CREATE_APP, { baseId }), body);
