import type { ChatUIMessage } from './chat-message';
import { messageStage } from './message-stage';

const thinking = { type: 'reasoning', text: '', state: 'streaming' };
const thought = { ...thinking, state: 'done' };
const stage = (name: string) => ({ type: 'data-appBuilderStage', data: { stage: name } });

test.each([
  ['initializing', [], 'pending'],
  ['thinking', [{ type: 'step-start' }], 'running'],
  ['thinking', [{ type: 'text', text: 'a' }, thinking, stage('unheard of'), { type: 'step-start' }], 'running'],
  ['working', [stage('committing'), thought], 'running'],
  ['committing', [thinking, stage('committing')], 'running'],
])('a reply is %s after %j', (expected, parts, status) => {
  const reply = { id: 'a1', role: 'assistant', parts, metadata: { generation: { status } } };
  expect(messageStage(reply as ChatUIMessage)).toBe(expected);
});
