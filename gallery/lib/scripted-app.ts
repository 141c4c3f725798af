import type { InternalAxiosRequestConfig } from 'axios';
import { useEffect } from 'react';

import { apiClient } from '@/api/api-client';
import { HttpError } from '@/core/http-error';
import type { AppRecord } from '@/data/bases/app-query';

const ANSWER_MS = 600;

export const app: AppRecord = {
  id: 'app1',
  baseId: 'bse1',
  name: 'Visit planner',
  version: 5,
  hasCode: true,
  unpublishedChangesReason: 'code',
  createdTime: '2026-01-05T09:00:00Z',
  createdBy: 'usr1',
  accessUrl: 'https://visits.orvane.example',
  accessUrlType: 'system',
  systemDomain: 'orvane.example',
  systemDomainPrefix: 'visits',
  metaData: { publicUrl: 'https://visits.orvane.example', publishedVersion: 3 },
};

const versions = Array.from({ length: 300 }, (_, index) => ({
  version: 300 - index,
  description:
    index % 4 === 3 ? null : ['Larger letters', 'A map of the visits, which opens at today’s', 'Notes'][index % 4],
  createdTime: new Date(Date.now() - index * 7_000_000).toISOString(),
  createdBy: 'usr1',
  token: '',
}));

const domain = (name: string, status: string) => ({
  domain: name,
  status,
  verified: status === 'active',
  dnsRecords: [{ type: 'CNAME', name: name.split('.')[0], value: 'cname.orvane.example' }],
  verificationRecords: [{ type: 'TXT', domain: `_orvane.${name}`, value: 'app=7f3a9c51e0b24d68a1c5' }],
});

const field = (id: string, name: string) => ({ id, name, type: 'singleLineText' });

/** The answers, by the method and the last part of the path. */
const answers: Record<string, (body: any) => unknown> = {
  'get versions': () => versions,
  'get site-info': () => ({ title: 'Visit planner', description: 'Who visits whom, and when', isDefaultIcon: true }),
  'patch site-info': () => ({ version: 6 }),
  'patch system-domain-prefix': ({ prefix }) => {
    if (prefix === 'taken') throw new HttpError('"taken" is taken', 409);
    return {};
  },
  'post refresh': () => ({}),
  'post domain': (body) => domain(body.domain, 'pending'),
  'get verify': () => domain('planner.okafor-lindqvist.example', 'misconfigured'),
  'delete domain': () => null,
  'get table': () => [
    { id: 'tbl1', name: 'Users' },
    { id: 'tbl2', name: 'Companies' },
  ],
  'post table': ({ fields }) => ({ id: 'tbl3', fields: [{ ...fields[0], id: 'fld3' }] }),
  'get field': () => [field('fld1', 'Name'), field('fld2', 'Email')],
  'patch login-config': ({ loginConfig }) => ({ id: 'app1', loginConfig, previewReloaded: true }),
};

async function answer(config: InternalAxiosRequestConfig) {
  await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
  const last = config.url?.split('/').filter(Boolean).at(-1);
  const data = answers[`${config.method} ${last}`]?.(JSON.parse(config.data ?? '{}')) ?? null;
  return { data, status: 200, statusText: 'OK', headers: {}, config };
}

/** Answers in place of the server while a page is open. */
export function useScriptedServer() {
  useEffect(() => {
    const { adapter } = apiClient.defaults;
    apiClient.defaults.adapter = answer;
    return () => {
      apiClient.defaults.adapter = adapter;
    };
  }, []);
}
