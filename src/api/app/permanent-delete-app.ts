/*
 * Declares the DELETE route that removes an app for good, and the client call that sends it. Both
 * take the path from one constant, so a changed path reaches the registered route and the caller
 * together.
 */
import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';

export const PERMANENT_DELETE_APP = '/base/{baseId}/app/{appId}/permanent';

export const PermanentDeleteAppRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_APP,
  summary: 'Permanently delete app',
  description: 'Permanently delete an app and all its data. This action cannot be undone.',
  request: { params: appParamsSchema },
  responses: { 200: { description: 'App permanently deleted.' } },
  tags: ['app'],
});

export const permanentDeleteApp = async (baseId: string, appId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_APP, { baseId, appId }));
