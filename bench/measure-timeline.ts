import { DEMO_GALLERY } from '../src/chat-core/demo/demo-gallery';
import type { ChatUIMessage } from '../src/chat-core/messages/chat-message';
import { groupTurns, type ChatTurn } from '../src/chat-core/messages/turns';
import { buildTimeline } from '../src/chat-core/timeline/build-timeline';

const UPDATES = 1000;
/** Until the compiler has settled. */
const WARM_UP = 2000;

const makeChat = (turns: number) =>
  Array.from({ length: turns }, (_, turn) =>
    DEMO_GALLERY.map((message) => ({ ...structuredClone(message), id: `${message.id}-${turn}` })),
  ).flat();

/** As a screen does, which draws a turn again when it is another object than before. */
function drawChanges(messages: ChatUIMessage[], drawn: ChatTurn[]): ChatTurn[] {
  const turns = groupTurns(messages);
  const changed = turns.filter((turn, index) => turn !== drawn[index]).flatMap((turn) => turn.messages);
  for (const message of changed) buildTimeline(message, 'bse1', { reasoning: 'trailing' });
  return turns;
}

/** The median time in milliseconds that the timeline of a chat takes when its last reply has grown. */
export function measureTimeline(turns: number): number {
  let messages = makeChat(turns);
  let drawn = drawChanges(messages, []);
  const times = Array.from({ length: WARM_UP + UPDATES }, () => {
    messages = [...messages.slice(0, -1), structuredClone(messages[messages.length - 1])];
    const start = performance.now();
    drawn = drawChanges(messages, drawn);
    return performance.now() - start;
  });
  return times.slice(WARM_UP).sort((a, b) => a - b)[UPDATES / 2];
}
