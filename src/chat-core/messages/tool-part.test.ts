import type { ToolPart } from './chat-message';
import { getPartState, getToolPartInfo } from './tool-part';

const part = (members: object) => members as ToolPart;

test.each([
  ['waits for its result', { state: 'input-available' }, ['isRunning']],
  ['tells no state', {}, ['isRunning']],
  ['was stopped by the user', { state: 'output-error', errorText: 'aborted' }, ['isAborted']],
  ['failed while it spoke of stopping', { state: 'output-error', errorText: 'aborted: disk full' }, ['isError']],
  ['was refused', { state: 'output-denied' }, []],
])('a call that %s', (_, members, expected) => {
  const info = getToolPartInfo(part({ type: 'tool-Bash', ...members }), 3);
  expect(info).toMatchObject({ toolCallId: 'tool-Bash-3', toolName: 'Bash' });
  expect((['isRunning', 'isError', 'isAborted'] as const).filter((flag) => info[flag])).toEqual(expected);
});

test('a dynamic tool is named by its part, and unnamed it is just a tool', () => {
  const names = [{ toolName: 'Lookup' }, {}, { toolName: { en: 'Lookup' } }].map(
    (members) => getToolPartInfo(part({ type: 'dynamic-tool', ...members })).toolName,
  );
  expect(names).toEqual(['Lookup', 'tool', 'tool']);
});

test('only what has a state has a part state', () => {
  expect([null, 'output-available', { type: 'tool-Bash' }].map(getPartState)).toEqual([null, null, null]);
  expect(getPartState({ type: 'tool-Bash', state: 'output-available', output: 'ok' })).toMatchObject({
    toolName: 'tool-Bash',
    isComplete: true,
    isLoading: false,
    output: 'ok',
  });
});
