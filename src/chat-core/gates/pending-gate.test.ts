import {
  findPendingCredentialRequest,
  findPendingGoogleSheetPick,
  findPendingIntegrationConnect,
  parseGoogleSheetPickInput,
  parseRequestCredentialInput,
} from './pending-gate';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';

const request = { credentialType: 'secret', resourceType: 'app', resourceId: 'app1' };

test.each([
  ['with more than is known', { ...request, alias: 'KEY', extra: 1 }, { ...request, alias: 'KEY', extra: 1 }],
  ['as JSON text', JSON.stringify(request), request],
  ['with an alias that is none', { ...request, alias: null }, request],
  ['with empty texts', { ...request, provider: '', alias: '' }, request],
  ['for a table', { ...request, resourceType: 'table' }, undefined],
  ['for nothing', { ...request, resourceId: '' }, undefined],
  ['that is no record', 'KEY', undefined],
])('a credential request %s', (_, input, expected) => {
  expect(parseRequestCredentialInput(input)).toEqual(expected);
});

test.each([
  [undefined, {}],
  ['', {}],
  [{ reason: '' }, {}],
  ['{"reason":"r"}', { reason: 'r' }],
  ['pick one', undefined],
  ['[1]', undefined],
])('the input %j of a sheet pick: %j', (input, expected) => {
  expect(parseGoogleSheetPickInput(input)).toEqual(expected);
});

test('a gate counts as soon as its input is valid, the sheet pick once it is whole', () => {
  const reply = (tool: string, state: string, input?: unknown): ChatUIMessage => ({
    id: 'a1',
    role: 'assistant',
    parts: [
      {
        type: `tool-${tool}`,
        toolCallId: 'c1',
        state,
        input,
        callProviderMetadata: { pi: { gateId: 'g1' } },
      } as ChatPart,
    ],
  });
  const gate = (input: object) => ({ toolCallId: 'c1', gateId: 'g1', input });
  const slack = { provider: 'slack' };
  expect(findPendingIntegrationConnect(reply('ConnectIntegration', 'input-streaming', slack))).toEqual(gate(slack));
  expect(findPendingIntegrationConnect(reply('ConnectIntegration', 'input-streaming', {}))).toBeUndefined();
  expect(findPendingCredentialRequest(reply('RequestCredential', 'input-streaming', request))).toEqual(gate(request));
  expect(findPendingGoogleSheetPick(reply('PickGoogleSheet', 'input-streaming'))).toBeUndefined();
  expect(findPendingGoogleSheetPick(reply('PickGoogleSheet', 'input-available'))).toEqual(gate({}));
});
