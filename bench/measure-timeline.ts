import { quantile } from './figures';
import { hasOnlyGrown } from '../src/chat/timeline/has-only-grown';
import { DEMO_GALLERY } from '../src/chat-core/demo/demo-gallery';
import type { ChatUIMessage } from '../src/chat-core/messages/chat-message';
import { buildTimeline } from '../src/chat-core/timeline/build-timeline';

const UPDATES = 5000;
/** After this many updates, the engine has compiled the code, and the times no longer change. */
const WARM_UP = 2000;

const makeChat = (turns: number) =>
  Array.from({ length: turns }, (_, turn) =>
    DEMO_GALLERY.map((message) => ({ ...structuredClone(message), id: `${message.id}-${turn}` })),
  ).flat();

/** Does the same work as the screen of a chat when the last reply has grown. */
function draw(messages: ChatUIMessage[], before: ChatUIMessage[]) {
  if (!hasOnlyGrown(messages, before)) throw new Error('The whole chat would be drawn');
  buildTimeline(messages[messages.length - 1], 'bse1', { reasoning: 'trailing' });
}

/**
 * Measures the median time for updating the timeline of a chat when its last reply has grown, in milliseconds, for chats with
 * these numbers of turns. The chats are updated in turn, so that everything else on the machine slows them alike.
 */
export function measureTimelines(lengths: number[]): number[] {
  const chats = lengths.map((turns) => ({ messages: makeChat(turns), times: [] as number[] }));
  for (let update = 0; update < WARM_UP + UPDATES; update++) {
    for (const chat of chats) {
      const before = chat.messages;
      chat.messages = [...before.slice(0, -1), structuredClone(before[before.length - 1])];
      const start = performance.now();
      draw(chat.messages, before);
      chat.times.push(performance.now() - start);
    }
  }
  return chats.map(({ times }) => quantile(times.slice(WARM_UP)));
}
