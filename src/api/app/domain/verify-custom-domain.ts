import type { ICustomDomainVo } from './custom-domain';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const VERIFY_CUSTOM_DOMAIN = '/base/{baseId}/app/{appId}/domain/verify';

/** Makes the server check again whether the domain leads to the app. */
export const verifyCustomDomain = async (baseId: string, appId: string) =>
  apiClient.get<ICustomDomainVo>(urlBuilder(VERIFY_CUSTOM_DOMAIN, { baseId, appId }));
