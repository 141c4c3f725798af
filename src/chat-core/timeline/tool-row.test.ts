import { toToolRow } from './tool-row';
import type { ToolPart } from '../messages/chat-message';

const call = (tool: string, members: object) =>
  ({ type: `tool-${tool}`, toolCallId: 'c', state: 'output-available', ...members }) as ToolPart;

test.each([
  ['input-streaming', undefined, 'running', 'aborted'],
  ['output-available', undefined, 'success', 'success'],
  ['output-denied', undefined, 'denied', 'denied'],
  ['output-error', 'exit 1', 'error', 'error'],
  ['output-error', 'aborted', 'aborted', 'aborted'],
])('a call in %s (%s) is %s in a running reply and %s after it', (state, errorText, running, ended) => {
  const part = call('Read', { state, errorText });
  expect([toToolRow(part, 0).status, toToolRow(part, 0, false).status]).toEqual([running, ended]);
});

const long = 'x'.repeat(81);

test.each([
  ['WebSearch', { query: ' leads\n2024' }, 'Web Search', 'leads'],
  ['Read', { file_path: ' ', path: '/a' }, 'Read', '/a'],
  ['Grep', JSON.stringify({ pattern: long }), 'Grep', `${long.slice(0, 80)}…`],
  ['constructor', { path: '/a' }, 'Constructor', undefined],
  ['Bash', { description: 'List files\nall', command: 'ls' }, 'List files', undefined],
  ['Bash', { description: ' ', command: 'ls\npwd' }, 'ls', undefined],
  ['Bash', undefined, 'Bash', undefined],
])('%s of %j is titled %s', (tool, input, title, subtitle) => {
  const row = toToolRow(call(tool, { input }), 0);
  expect([row.title, row.subtitle]).toEqual([title, subtitle]);
});

test('a row runs as long as the server still makes its images, even if the call has returned', () => {
  const task = {
    id: 'mgt0123456789abcdef',
    mediaType: 'image',
    status: 'succeeded',
    destination: { type: 'chat-file' },
    revision: 1,
    items: [],
    createdAt: '2025-01-01T00:00:00.000Z',
    updatedAt: '2025-01-01T00:00:00.000Z',
  } as const;
  const part = call('GenerateImage', { output: { task } });
  const polled = new Map([[task.id, { ...task, items: [], status: 'running' as const, revision: 2 }]]);
  expect(toToolRow(part, 0)).toMatchObject({ status: 'success', generated: [] });
  expect(toToolRow(part, 0, false, polled).status).toBe('running');
});
