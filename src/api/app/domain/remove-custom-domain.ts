import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const REMOVE_CUSTOM_DOMAIN = '/base/{baseId}/app/{appId}/domain';

export const removeCustomDomain = async (baseId: string, appId: string) =>
  apiClient.delete<void>(urlBuilder(REMOVE_CUSTOM_DOMAIN, { baseId, appId }));
