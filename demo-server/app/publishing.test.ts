/*
 * Tests publishing, domains and icons by calling the client's own API functions against a server
 * in the same process. The state is set up once, by `createApp`, and the tests run in order on it.
 * The first test publishes the app that the domain tests use later, and those need a published
 * app, as an unpublished one has no `accessUrl`.
 */
import { deployApp } from '@/api/app/deploy/deploy-app';
import { getDeployStatus } from '@/api/app/deploy/get-deploy-status';
import { streamDeployApp } from '@/api/app/deploy/stream-deploy-app';
import { unpublishApp } from '@/api/app/deploy/unpublish-app';
import { addCustomDomain } from '@/api/app/domain/add-custom-domain';
import { removeCustomDomain } from '@/api/app/domain/remove-custom-domain';
import { verifyCustomDomain } from '@/api/app/domain/verify-custom-domain';
import { getApp } from '@/api/app/get-app';
import { getAppSiteInfo } from '@/api/app/site-info/get-app-site-info';
import { updateAppSiteInfo } from '@/api/app/site-info/update-app-site-info';
import { updateAppLoginConfig } from '@/api/app/update-app-login-config';

import { createApp } from '../app';
import { setPace } from '../chat/pace';
import { connect } from '../connect';
import { demoId } from '../demo-id';
import { takeProblems } from '../problems';
import { wait } from '../wait';
import { bases } from '../workspace';

const server = createApp('.');
const planner = [bases[0].id, demoId('app', 1)] as const;
const scanner = [bases[1].id, demoId('app', 2)] as const;

beforeAll(async () => {
  // Deploys wait in steps that follow this pace, so it is set before any test starts one.
  setPace(0);
  await connect(server);
});
// Runs after every test, so a problem that the server noted fails the test even if its own
// expectations held.
afterEach(() => expect(takeProblems()).toEqual([]));

const record = async (app: readonly [string, string]) => (await getApp(...app)).data;

/**
 * A deploy goes on after its request is answered, so its end has to be polled. There is no limit
 * here; if the status stayed at `deploying`, the test would run into Jest's timeout.
 */
async function deployed(app: readonly [string, string]) {
  for (;;) {
    const { data } = await getDeployStatus(...app);
    if (data.status !== 'deploying') return data;
    await wait(5);
  }
}

test('a deploy without a body is completed, and after a change of the login the app has to be published again', async () => {
  expect((await deployApp(...planner)).data).toEqual({ status: 'deploying' });
  // The app is seeded with four descriptions, and `addVersion` numbers them 1 to 4.
  expect(await deployed(planner)).toMatchObject({ status: 'success', version: 4 });
  expect(await record(planner)).toMatchObject({ unpublishedChangesReason: null, metaData: { publishedVersion: 4 } });
  const providers = [{ type: 'google' as const }];
  await updateAppLoginConfig(...planner, {
    loginConfig: { enabled: true, userTableId: 'tbl1', emailFieldId: 'fld1', providers },
  });
  // The version is still 4, so the code counts as published. Only the login differs from what the
  // deploy recorded, which gives `config` and not `code`.
  expect(await record(planner)).toMatchObject({ unpublishedChangesReason: 'config' });
});

test('one app fails to be published and to be taken offline, each time only once', async () => {
  // The streams do not go through the client's own transport.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => server.request(String(url), init));
  const steps: unknown[] = [];
  const onEvent = ({ step, status }: { step: string; status: string }) => steps.push([step, status]);
  await streamDeployApp(...scanner, { ro: {}, onEvent });
  // The app is seeded with a trouble at this step. The server reports `prepare` and `version-save`
  // as running and then success, then `artifact-build` as running and then failed, and ends the
  // stream.
  expect(steps.at(-1)).toEqual(['artifact-build', 'failed']);
  expect((await deployed(scanner)).status).toBe('failed');
  await streamDeployApp(...scanner, { ro: {}, onEvent });
  expect(steps.at(-1)).toEqual(['deployment-create', 'success']);
  // The stream ends before the status changes, because the deploy waits once more after its last
  // event. Polling bridges that gap.
  expect((await deployed(scanner)).status).toBe('success');
  expect((await unpublishApp(...scanner)).data.status).toBe('failed');
  // The first attempt used up the trouble, so the second one goes through.
  expect((await unpublishApp(...scanner)).data.status).toBe('success');
});

test.each([
  ['acme.co.uk', 'A', '@'],
  ['shop.acme.co.uk', 'CNAME', 'shop'],
  ['acme.example', 'A', '@'],
])('the domain %s needs a DNS record of type %s', async (domain, type, name) => {
  const { dnsRecords, status } = (await addCustomDomain(...planner, { domain })).data;
  expect([dnsRecords, status]).toEqual([[expect.objectContaining({ type, name })], 'pending']);
  // The domain needs two looks: the first turns pending into misconfigured, the second into
  // active.
  expect((await verifyCustomDomain(...planner)).data.status).toBe('misconfigured');
  expect((await verifyCustomDomain(...planner)).data.status).toBe('active');
  expect(await record(planner)).toMatchObject({ accessUrl: `https://${domain}`, accessUrlType: 'custom' });
  // Leaves the app without a domain for the next row. As the domain was active, its removal marks
  // the link as stale.
  await removeCustomDomain(...planner);
  expect(await record(planner)).toMatchObject({ accessUrlType: 'system', accessUrlNeedsRefresh: true });
});

test('an icon is served in such a way that no script in it can run', async () => {
  // The server decodes the content from base64, so the drawing is sent encoded.
  const icon = { content: btoa('<svg/>'), mimeType: 'image/svg+xml' as const };
  await updateAppSiteInfo(...planner, { title: 'Visits', icon });
  const { title, iconUrl } = (await getAppSiteInfo(...planner)).data;
  const { headers } = await server.request(iconUrl!);
  expect([title, headers.get('Content-Type')]).toEqual(['Visits', 'image/svg+xml']);
  expect(headers.get('Content-Security-Policy')).toContain('sandbox');
});
