import type { z } from 'zod';

import { cipherReencrypt } from './cipher-reencrypt';
import { apiClient } from '../api-client';
import { fixBaseIntegrity } from '../integrity/fix-base-integrity';
import { v2SchemaIntegrityRepairRoSchema } from '../integrity/v2-schema-integrity-request';
import { getComputedOutboxOverview } from './observability/computed-outbox/get-computed-outbox-overview';
import { getComputedOutboxQueueJobs } from './observability/computed-outbox/get-computed-outbox-queue-jobs';
import { tableQueryOpsSearchAccessPathExecuteRoSchema } from './observability/table-query-ops/search/execute-table-query-ops-search-access-path';
import { getTaskQueueOverview } from './observability/task-queue/get-task-queue-overview';
import { getWorkflowSummary } from './observability/workflow/get-workflow-summary';
import { normalWorkflowObservabilityFilterSchema } from './observability/workflow/workflow-filter';
import { registerOrganizationDomainForAdminRoSchema } from './organization/register-organization-domain-for-admin';
import { resolveSpaceSchedulingLimits } from './space/scheduling-limits';
import { deleteUserForAdmin, deleteUserForAdminRoSchema } from './user/delete-user-for-admin';
import { userForAdminRoSchema } from './user/get-user-list-for-admin';
import { getLatestV2RolloutJob } from './v2-rollout/get-latest-v2-rollout-job';
import { getV2RolloutJob } from './v2-rollout/get-v2-rollout-job';
import { getV2RolloutJobRoSchema } from './v2-rollout/v2-rollout-job-query';
import { createAuthenticationRoSchema } from '../enterprise/authentication/authentication';
import { moveDepartment } from '../organization/department/move-department';
import { removeDepartmentUser } from '../organization/department/remove-department-user';
import { deleteOrganizationUser } from '../organization/user/delete-organization-user';

test.each([
  ['no flag that is off', () => deleteUserForAdmin('usr1', { exportData: false }), ''],
  ['a flag as text', () => deleteUserForAdmin('usr1', { exportData: true }), '?exportData=true'],
  ['a query and no body', () => fixBaseIntegrity('bse1', 'tbl1'), '?tableId=tbl1'],
  ['a real run as such', () => cipherReencrypt(undefined!), '?dryRun=false'],
  ['nothing for a cached sample', () => getTaskQueueOverview({ refresh: false }), ''],
  ['a list of one as a list', () => getWorkflowSummary({ spaceIds: ['spc1'] }), '?spaceIds[]=spc1'],
  ['whether a sample is to be fresh, either way', () => getComputedOutboxOverview(), '?refresh=0'],
  [
    'only what narrows a list of jobs',
    () => getComputedOutboxQueueJobs({ states: [], causes: ['retry', 'replay'], q: '', includeSettled: false }),
    '?causes=retry,replay',
  ],
  [
    'statuses as one text',
    () => getV2RolloutJob('job1', { includeBases: false, spaceStatuses: ['ready', 'blocked'] }),
    '?includeBases=false&spaceStatuses=ready,blocked',
  ],
  [
    'whom to take out in the query',
    () => removeDepartmentUser('org1', { departmentId: 'dep1', userIds: ['usr1'] }),
    '?departmentId=dep1&userIds[]=usr1',
  ],
  ['whom to delete in the body', () => deleteOrganizationUser('org1', { userIds: ['usr1'] }), '{"userIds":["usr1"]}'],
  [
    'null for the top of the tree',
    () => moveDepartment('org1', { departmentId: 'dep1', targetDepartmentId: null }),
    '{"parentId":null}',
  ],
])('a call sends %s', async (_, call, sent) => {
  const adapter = jest.fn(async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config }));
  apiClient.defaults.adapter = adapter;
  await call();
  const [config] = adapter.mock.calls[0];
  const [, query] = decodeURI(apiClient.getUri(config)).split(/(?=\?)/);
  expect((query ?? '') + (config.data ?? '')).toBe(sent);
});

test('an answer without a body is null, as when there was no job yet', async () => {
  apiClient.defaults.adapter = async (config) => ({ data: '', status: 200, statusText: 'OK', headers: {}, config });
  expect((await getLatestV2RolloutJob()).data).toBeNull();
});

const read = (schema: z.ZodType, value: unknown) => schema.safeParse(value).data;

test('no query reads the text "false" as yes', () => {
  const flags = (schema: z.ZodType, name: string, values: unknown[]) =>
    values.map((value) => (read(schema, { [name]: value }) as Record<string, unknown> | undefined)?.[name]);
  const texts = ['false', 'true', 'TRUE', undefined];
  expect(flags(userForAdminRoSchema, 'includeDeleted', texts)).toEqual([false, true, true, undefined]);
  expect(flags(deleteUserForAdminRoSchema, 'exportData', texts)).toEqual([false, true, false, false]);
  expect(flags(normalWorkflowObservabilityFilterSchema, 'isActive', texts)).toEqual([
    false,
    true,
    undefined,
    undefined,
  ]);
  expect(read(normalWorkflowObservabilityFilterSchema, { isActive: 'TRUE' })).toBeUndefined();
});

test('statuses come as texts with commas, and never as a list in a list', () => {
  const statuses = (spaceStatuses: unknown) =>
    read(getV2RolloutJobRoSchema.pick({ spaceStatuses: true }), { spaceStatuses });
  expect(statuses(['ready, blocked', 'failed'])).toEqual({ spaceStatuses: ['ready', 'blocked', 'failed'] });
  expect(statuses([['ready']])).toBeUndefined();
});

test.each(['javascript:alert(1)//', 'file:///etc/passwd', 'https://one.example/sign-in'])(
  'people are sent to a web page to sign in, and nowhere else: %s',
  (authorizationUrl) => {
    const url = 'https://one.example';
    const config = { clientId: 'a', clientSecret: 'b', authorizationUrl, tokenUrl: url, userInfoUrl: url, issuer: url };
    const { success } = createAuthenticationRoSchema.safeParse({ type: 'oidc', name: 'One', config });
    expect(success).toBe(authorizationUrl.startsWith('https'));
  },
);

test('a domain is stored in the form in which it is compared', () => {
  expect(read(registerOrganizationDomainForAdminRoSchema, { domain: ' One.Example ' })).toEqual({
    domain: 'one.example',
  });
  expect(read(registerOrganizationDomainForAdminRoSchema, { domain: 'ann@one.example' })).toBeUndefined();
});

test('a search index is only built as it was reviewed, and is removed without a review', () => {
  const refusals = (body: object) =>
    tableQueryOpsSearchAccessPathExecuteRoSchema
      .safeParse({ tableId: 'tbl1', execute: true, ...body })
      .error?.issues.map(({ path }) => path.join());
  const reviewed = { candidateKey: 'one', provider: 'pg_trgm', searchProbe: 'abc' };
  expect([{ validationMode: 'plan' }, reviewed, { mode: 'drop' }, { execute: false }].map(refusals)).toEqual([
    ['candidateKey', 'provider', 'searchProbe', 'validationMode'],
    undefined,
    undefined,
    undefined,
  ]);
});

test('a repair by rule has to name the field', () => {
  expect(
    [{ ruleId: 'r1' }, { ruleId: 'r1', fieldId: 'fld1' }].map((body) => read(v2SchemaIntegrityRepairRoSchema, body)),
  ).toEqual([undefined, { ruleId: 'r1', fieldId: 'fld1' }]);
});

test('AI actions get two slots more than the workflows they belong to', () => {
  expect(resolveSpaceSchedulingLimits({ workflowRunDefaultLimit: 3, aiFieldGenerationDefaultLimit: 250 })).toEqual({
    'ai-field-generation': 100,
    'workflow-run': 3,
    'workflow-ai-action': 5,
    'routine-run': 10,
  });
});
