import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { templateParamsSchema } from './template-params';

export const CREATE_SNAPSHOT = '/template/{templateId}/snapshot';

export const CreateTemplateSnapshotRoute = registerRoute({
  method: 'post',
  path: CREATE_SNAPSHOT,
  description: 'create a template snapshot',
  request: { params: templateParamsSchema },
  responses: { 201: { description: 'Successfully create template snapshot.' } },
  tags: ['template'],
});

export const createTemplateSnapshot = async (templateId: string) =>
  apiClient.post<void>(urlBuilder(CREATE_SNAPSHOT, { templateId }));
