/*
 * Patches the output of a tool in an app's chat, with the body type that the chat API defines for
 * this.
 */
import { apiClient } from '../api-client';
import type { IUpdateToolOutputRo } from '../chat/update-tool-output';
import { urlBuilder } from '../url';

export const APP_UPDATE_TOOL_OUTPUT = '/base/{baseId}/app/{appId}/chat/tool-output';

export const updateAppToolOutput = async (baseId: string, appId: string, body: IUpdateToolOutputRo) =>
  apiClient.patch<void>(urlBuilder(APP_UPDATE_TOOL_OUTPUT, { baseId, appId }), body);
