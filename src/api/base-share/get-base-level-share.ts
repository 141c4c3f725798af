import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import type { IBaseShareVo } from './base-share';

export const GET_BASE_LEVEL_SHARE = '/base/{baseId}/share/node';

/** The link to the whole base. */
export const getBaseLevelShare = async (baseId: string) =>
  apiClient.get<IBaseShareVo>(urlBuilder(GET_BASE_LEVEL_SHARE, { baseId }));
