import type { UIMessageChunk } from 'ai';

type Events = ReadableStreamDefaultReader<UIMessageChunk>;

/** Words are held back for so long, to be shown together. Nobody sees such a short delay. */
const STEP_MS = 50;

const isDelta = ({ type }: UIMessageChunk) => type.endsWith('-delta');

/** Makes one event of two. Gives nothing when the second one does not continue the first. */
function join(first: UIMessageChunk, next: UIMessageChunk): UIMessageChunk | undefined {
  if (first.type === 'tool-input-delta') {
    if (next.type !== first.type || next.toolCallId !== first.toolCallId) return undefined;
    return { ...next, inputTextDelta: first.inputTextDelta + next.inputTextDelta };
  }
  if (first.type !== 'text-delta' && first.type !== 'reasoning-delta') return undefined;
  if (next.type !== first.type || next.id !== first.id) return undefined;
  return { ...first, ...next, delta: first.delta + next.delta };
}

/**
 * Reads the events of a reply, with words that follow each other closely as one: each event costs a copy of the whole
 * reply, and that of an agent at work for long has hundreds of parts.
 */
export function joinDeltas(events: Events): () => Promise<UIMessageChunk | undefined> {
  let ahead: ReturnType<typeof read> | undefined;
  let step: Promise<void> | undefined;

  async function read() {
    return (await events.read()).value;
  }

  return async () => {
    let event = await (ahead ?? read());
    ahead = undefined;
    while (event && isDelta(event)) {
      ahead = read();
      // When this read fails, the next call throws the error.
      const next = await Promise.race([ahead.catch(() => undefined), step]);
      const joined = next && join(event, next);
      if (!joined) {
        step = new Promise((resolve) => setTimeout(resolve, STEP_MS));
        break;
      }
      event = joined;
    }
    return event;
  };
}
