import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isToolPart } from '../messages/tool-part';

const TAIL_LENGTH = 32;
const ENDED = ['output-available', 'output-error', 'output-denied'];

function sizeOf(value: unknown): number {
  if (value === undefined || value === null) return 0;
  if (typeof value === 'string') return value.length;
  try {
    return JSON.stringify(value).length;
  } catch {
    return 1;
  }
}

function signPart(part: ChatPart): string {
  if (part.type === 'text' || part.type === 'reasoning') {
    const { type, text = '', state = '' } = part;
    return [type, text.length, text.slice(-TAIL_LENGTH), state].join(':');
  }
  if (!isToolPart(part)) return part.type;
  const { type, state = '', input, output, errorText } = part;
  if (ENDED.includes(state)) return `${type}:${state}`;
  return [type, state, sizeOf(input), sizeOf(output), sizeOf(errorText)].join(':');
}

/** A text that changes whenever the last message has grown, and that is quickly made. */
export function buildStreamProgressSignature(messages: ChatUIMessage[]): string {
  const last = messages.at(-1);
  return last ? [last.id, last.role, last.parts.length, ...last.parts.map(signPart)].join('|') : '';
}
