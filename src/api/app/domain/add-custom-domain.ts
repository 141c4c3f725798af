import { z } from 'zod';

import type { ICustomDomainVo } from './custom-domain';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const ADD_CUSTOM_DOMAIN = '/base/{baseId}/app/{appId}/domain';

export const addCustomDomainRoSchema = z.object({ domain: z.string().min(1) });
export type IAddCustomDomainRo = z.infer<typeof addCustomDomainRoSchema>;

export const addCustomDomain = async (baseId: string, appId: string, body: IAddCustomDomainRo) =>
  apiClient.post<ICustomDomainVo>(urlBuilder(ADD_CUSTOM_DOMAIN, { baseId, appId }), body);
