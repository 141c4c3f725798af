import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

import { runDividers } from './run-dividers';

const prompt = (id: string, runId?: string, createdAt?: string): ChatUIMessage => ({
  id,
  role: 'user',
  parts: [],
  createdAt,
  metadata: runId ? ({ routine: { runId } } as ChatUIMessage['metadata']) : undefined,
});

test('each run of a routine but the first begins under a line with its time', () => {
  const messages = [
    prompt('1', 'run1', 'Monday'),
    prompt('2', 'run2', 'Tuesday'),
    prompt('3'),
    prompt('4', 'run2', 'Tuesday'),
    prompt('5', 'run3'),
    prompt('6', 'run1', 'Friday'),
  ];
  expect([...runDividers(messages, (time) => `on ${time}`)]).toEqual([
    ['2', 'on Tuesday'],
    ['5', ''],
    ['6', 'on Friday'],
  ]);
});
