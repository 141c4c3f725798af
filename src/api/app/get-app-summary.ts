import type { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import { appSummaryMetaDataSchema } from './app-meta-data';
import { getAppVoSchema } from './get-app';

export const GET_APP_SUMMARY = '/base/{baseId}/app/{appId}/summary';

/** The part of an app that users see who may only view it. */
export const getAppSummaryVoSchema = getAppVoSchema
  .pick({
    id: true,
    name: true,
    description: true,
    baseId: true,
    customDomain: true,
    customDomainStatus: true,
    customDomainEnabled: true,
    systemDomainPrefix: true,
    systemDomain: true,
    systemDomainUrl: true,
    accessUrl: true,
    accessUrlType: true,
    accessUrlNeedsRefresh: true,
    createdTime: true,
    lastModifiedTime: true,
    createdBy: true,
    lastModifiedBy: true,
  })
  .extend({ metaData: appSummaryMetaDataSchema });
export type IGetAppSummaryVo = z.infer<typeof getAppSummaryVoSchema>;

export const getAppSummary = async (baseId: string, appId: string) =>
  apiClient.get<IGetAppSummaryVo>(urlBuilder(GET_APP_SUMMARY, { baseId, appId }));
