/*
 * Answers the calls that list an app's versions and roll the app back to one of them. Both get the
 * app from findApp, which is handed the right the call needs, and both work on app.versions, whose
 * first entry is taken as the version in force. A rollback looks up its target, notes the present
 * version and then adds a new one, so nothing changes when the target is unknown.
 */
import { appParamsSchema } from '@/api/app/app-params';
import { GET_APP_VERSIONS, getAppVersionsVoSchema } from '@/api/app/code/get-app-version-history';
import {
  ROLLBACK_APP_VERSION,
  rollbackAppVersionRoSchema,
  rollbackAppVersionVoSchema,
} from '@/api/app/code/rollback-app-version';
import { jsonBody, jsonResponse } from '@/api/route';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { addVersion, findApp } from './built-apps';

const tags = ['app'];

export const versionAnswers = [
  answer(
    {
      method: 'get',
      path: GET_APP_VERSIONS,
      request: { params: appParamsSchema },
      responses: { 200: jsonResponse('The versions', getAppVersionsVoSchema) },
      tags,
    },
    (call) => findApp(call, 'app|read').app.versions,
  ),

  answer(
    {
      method: 'post',
      path: ROLLBACK_APP_VERSION,
      request: { params: appParamsSchema, body: jsonBody(rollbackAppVersionRoSchema) },
      responses: { 201: jsonResponse('The version in force', rollbackAppVersionVoSchema) },
      tags,
    },
    (call) => {
      const { app } = findApp(call, 'app|update');
      const target = app.versions.find(({ version }) => version === call.body.version);
      if (!target) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Version not found');
      // Has to be read before addVersion changes the list: with versions 3, 2 and 1 and a call for
      // 1, rolledBackFrom is 3.
      const [{ version: rolledBackFrom }] = app.versions;
      // Rolling back adds a version like any other change, so the later versions stay in the list.
      const version = addVersion(app, `Back to version ${target.version}`, call.session.user.me.id);
      return { version, rolledBackFrom, token: app.versions[0].token };
    },
  ),
];
