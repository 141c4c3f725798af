import { z } from 'zod';

import { appParamsSchema } from '@/api/app/app-params';
import { CREATE_APP, createAppRoSchema, createAppVoSchema } from '@/api/app/create-app';
import { GET_APP, getAppVoSchema, type IGetAppVo } from '@/api/app/get-app';
import { GET_APP_LIST, getAppListRoSchema, getAppListVoSchema } from '@/api/app/get-app-list';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { jsonBody, jsonResponse } from '@/api/route';
import { HttpErrorCode } from '@/core/http-error';

import { listChats } from '../chat/chats';
import { findPermittedBase } from '../permitted-base';
import { answer, Refusal } from '../router';
import { users } from '../users';
import { addNode, type INode, nodes } from '../workspace';

type IAppNode = Extract<INode, { resourceType: BaseNodeResourceType.App }>;

/** The newest first. */
export const listApps = (baseId: string) =>
  nodes
    .filter((node): node is IAppNode => node.resourceType === BaseNodeResourceType.App && node.baseId === baseId)
    .map(toApp)
    .reverse();

function toApp({ resourceId: id, baseId, resourceMeta }: IAppNode): IGetAppVo {
  const { name, createdByUser, createdTime, lastModifiedTime, publicUrl, publishedVersion } = resourceMeta;
  const chat = listChats().findLast(({ resourceId }) => resourceId === id);
  return {
    id,
    name,
    baseId,
    accessToken: `token-of-${id}`,
    version: (publishedVersion ?? 0) + 1,
    chatId: chat?.id,
    createdBy: createdByUser!.id,
    createdTime: createdTime!,
    lastModifiedTime: chat?.lastModifiedTime ?? lastModifiedTime ?? undefined,
    accessUrl: publicUrl,
    metaData: { publicUrl: publicUrl ?? undefined, publishedVersion: publishedVersion ?? undefined },
    unpublishedChangesReason: 'code',
    hasCode: Boolean(chat?.messages.length),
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
      const apps = listApps(findPermittedBase(call, 'app|read').id).filter(({ name }) => name.includes(search));
      if (order === 'asc') apps.reverse();
      const userMap = Object.fromEntries(
        users.map(({ me: { id, name, email, avatar = null } }) => [id, { id, name, email, avatar }]),
      );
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
    (call) => {
      const { id: baseId } = findPermittedBase(call, 'app|update');
      const app = listApps(baseId).find(({ id }) => id === call.params.appId);
      if (!app) throw new Refusal(HttpErrorCode.NOT_FOUND, 'App not found');
      return app;
    },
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
      const { resourceId: id } = addNode({ baseId, resourceType: BaseNodeResourceType.App, resourceMeta, createdBy });
      return { id, name: call.body.name };
    },
  ),
];
