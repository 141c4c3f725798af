/*
 * Lists, reads and creates the apps of a base. What the client sees of an app is put together by
 * `toApp` at each request from three sources: the node in the tree, the record from `builtApp` and
 * the app's chat. Nothing of the result is stored, so a change to a source shows at the next read.
 * The full record takes the right to update the app, while the summary takes only the right to
 * read it and goes through a narrower schema of its own.
 */
import { z } from 'zod';

import { appParamsSchema } from '@/api/app/app-params';
import { CREATE_APP, createAppRoSchema, createAppVoSchema } from '@/api/app/create-app';
import { GET_APP, getAppVoSchema, type IGetAppVo } from '@/api/app/get-app';
import { GET_APP_LIST, getAppListRoSchema, getAppListVoSchema } from '@/api/app/get-app-list';
import { GET_APP_SUMMARY, getAppSummaryVoSchema } from '@/api/app/get-app-summary';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { jsonBody, jsonResponse } from '@/api/route';

import { listChats } from '../chat/chats';
import { answer } from '../router';
import { users } from '../users';
import { addNode } from '../workspace';
import { addressOf } from './addresses';
import { appNodes, builtApp, configOf, findApp, type AppNode } from './built-apps';
import { findPermittedBase } from '../rights';

/** The apps of a base, the newest first. */
export const listApps = (baseId: string) => appNodes(baseId).map(toApp).reverse();

/**
 * Changes of the code go before changes of the settings in `unpublishedChangesReason`. With
 * version 4 and nothing published, 4 > 0 gives `code`. Once 4 is published, the login settings are
 * compared with those of the last deploy, which gives `config` or null. An app without code has
 * version 0, and 0 > 0 is false, so it is not reported as changed code.
 */
function toApp(node: AppNode): IGetAppVo {
  const { resourceId: id, baseId, resourceMeta } = node;
  const { name, createdByUser, createdTime, lastModifiedTime, publicUrl, publishedVersion } = resourceMeta;
  // If several chats belong to the app, the last in the list counts. Without any, `chatId` is
  // undefined and the time of the last change comes from the node.
  const chat = listChats().findLast(({ resourceId }) => resourceId === id);
  const app = builtApp(node);
  const { versions, customDomain, showBadge, loginConfig, publishedConfig, deploy } = app;
  // Versions are kept newest first, so the first entry is the current one.
  const version = versions[0]?.version ?? 0;
  return {
    id,
    name,
    baseId,
    accessToken: `token-of-${id}`,
    version,
    chatId: chat?.id,
    createdBy: createdByUser!.id,
    createdTime: createdTime!,
    lastModifiedTime: chat?.lastModifiedTime ?? lastModifiedTime ?? undefined,
    ...addressOf(node, app),
    customDomain: customDomain?.domain,
    customDomainStatus: customDomain?.status,
    showBadge,
    loginConfig,
    availableAuthProviders: ['email-otp', 'google', 'orvane'],
    metaData: {
      publicUrl: publicUrl ?? undefined,
      publishedVersion: publishedVersion ?? undefined,
      deploymentStatus: deploy.status === 'idle' ? undefined : deploy.status,
    },
    unpublishedChangesReason:
      version > (publishedVersion ?? 0) ? 'code' : configOf(app) === publishedConfig ? null : 'config',
    hasCode: version > 0,
  };
}

const tags = ['app'];
const params = z.object({ baseId: z.string() });

export const appAnswers = [
  answer(
    {
      method: 'get',
      path: GET_APP_LIST,
      request: { params, query: getAppListRoSchema },
      responses: { 200: jsonResponse('A page of apps', getAppListVoSchema) },
      tags,
    },
    (call) => {
      const { skip, take, order, search = '' } = call.query;
      // The right is checked before anything is listed. The search minds upper and lower case, and
      // an empty search matches every name.
      const apps = listApps(findPermittedBase(call, 'app|read').id).filter(({ name }) => name.includes(search));
      // The list comes newest first. Turning it round in place is harmless, because `filter` has
      // made a new array.
      if (order === 'asc') apps.reverse();
      // Holds all users of the demo, not only those who created an app on this page.
      const userMap = Object.fromEntries(
        users.map(({ me: { id, name, email, avatar = null } }) => [id, { id, name, email, avatar }]),
      );
      // The total is counted before the page is cut: of 5 matches, `skip` 4 and `take` 2 give one
      // app and a total of 5.
      return { list: apps.slice(skip, skip + take), userMap, total: apps.length, skip, take };
    },
  ),

  answer(
    {
      method: 'get',
      path: GET_APP,
      request: { params: appParamsSchema },
      responses: { 200: jsonResponse('The app', getAppVoSchema) },
      tags,
    },
    (call) => toApp(findApp(call, 'app|update').node),
  ),

  answer(
    {
      method: 'get',
      path: GET_APP_SUMMARY,
      request: { params: appParamsSchema },
      responses: { 200: jsonResponse('What everybody in the base may know of the app', getAppSummaryVoSchema) },
      tags,
    },
    (call) => getAppSummaryVoSchema.parse(toApp(findApp(call, 'app|read').node)),
  ),

  answer(
    {
      method: 'post',
      path: CREATE_APP,
      request: { params, body: jsonBody(createAppRoSchema) },
      responses: { 201: jsonResponse('The new app', createAppVoSchema) },
      tags,
    },
    (call) => {
      const { id: baseId } = findPermittedBase(call, 'app|create');
      const createdBy = call.session.user.me.id;
      const resourceMeta = { name: call.body.name };
      // Only the node is added here. The record of the app is made by `builtApp` when somebody
      // first asks for it, and it has no versions then.
      const { resourceId: id } = addNode({ baseId, resourceType: BaseNodeResourceType.App, resourceMeta, createdBy });
      return { id, name: call.body.name };
    },
  ),
];
