import { describeToolBody } from './tool-body';
import { toolIcon } from './tools';
import type { ToolPart } from '../messages/chat-message';
import { toToolRow } from '../timeline/tool-row';

const row = (tool: string, state: string, members: object = {}) =>
  toToolRow({ type: `tool-${tool}`, toolCallId: 'c1', state, ...members } as ToolPart, 0);

const done = 'output-available';
const failed = 'output-error';

test.each([
  [
    'Bash',
    done,
    { input: { command: 'ls' }, output: 'x'.repeat(2000) },
    { command: 'ls', output: 'x'.repeat(2000), failed: false },
  ],
  [
    'Bash',
    done,
    { input: '{"command":"ls"}', output: { a: 1 } },
    { command: 'ls', output: '{\n  "a": 1\n}', failed: false },
  ],
  ['Bash', failed, { errorText: 'no such file' }, { output: 'no such file', failed: true }],
  ['Bash', failed, { errorText: { code: 1 } }, { output: '{\n  "code": 1\n}', failed: true }],
  ['Bash', failed, { errorText: 'aborted' }, { failed: true }],
  ['Read', done, { input: { path: 'a' }, output: null }, { input: '{\n  "path": "a"\n}', output: 'null' }],
  ['Read', failed, { input: 'a', output: 'half' }, { input: 'a', error: '' }],
])('the body of %s in %s with %j', (tool, state, members, expected) => {
  expect(describeToolBody(row(tool, state, members))).toEqual({ kind: tool === 'Bash' ? 'shell' : 'io', ...expected });
});

test('a long output that is no text is cut, and a long error is not', () => {
  const text = 'x'.repeat(2000);
  const cut = expect.stringMatching(/^[^]{1600}\n…$/);
  expect(describeToolBody(row('Bash', done, { output: { text } }))).toMatchObject({ output: cut });
  expect(describeToolBody(row('Read', failed, { errorText: text }))).toMatchObject({ error: text });
});

const questions = { questions: [{ question: 'Color' }] };

test.each([
  ['PresentFiles', { output: [] }, 'files', 'none'],
  ['AskUserQuestion', { input: questions }, 'question', 'ask'],
  ['AskUserQuestion', { input: {} }, 'question', 'io'],
  ['Bash', { input: { command: 'orvane scrape run' } }, 'scrape', 'shell'],
  ['ActivateSkill', { output: 'done' }, 'skill', 'none'],
  ['ActivateSkill', { output: '<skill name="a" location="b">\nc\n</skill>' }, 'skill', 'skill'],
  ['GenerateImage', {}, 'wrench', 'io'],
  ['constructor', {}, 'wrench', 'io'],
])('%s with %j has the icon %s and a body of kind %s', (tool, members, icon, kind) => {
  const call = row(tool, done, members);
  expect([toolIcon(call), describeToolBody(call).kind]).toEqual([icon, kind]);
});

test('an aborted skill shows nothing', () => {
  const output = '<skill name="a" location="b">\nc\n</skill>';
  expect(describeToolBody(row('ActivateSkill', failed, { output, errorText: 'aborted' }))).toEqual({ kind: 'none' });
});
