import { ChatStore } from './chat-state';
import { describeTurn } from './turn-flags';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';

test.each<[string, ChatPart[], boolean]>([
  ['shows nothing yet', [{ type: 'step-start' }], true],
  ['stops in the middle of its text', [{ type: 'text', text: 'Hel', state: 'streaming' }], true],
  ['stops behind a whole text', [{ type: 'text', text: 'Hello', state: 'done' }], false],
])(
  'while the client looks for the rest of a reply, the user learns of that when the reply %s',
  (_, parts, expected) => {
    const reply: ChatUIMessage = {
      id: 'a1',
      role: 'assistant',
      parts,
      metadata: { generation: { status: 'running' } },
    };
    const { now } = new ChatStore(0);
    expect(describeTurn({ ...now, messages: [reply], isSearching: true }).isRecoveringStream).toBe(expected);
  },
);
