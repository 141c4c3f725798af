/*
 * Holds one minimal assistant message for each kind of timeline block, keyed by kind. The record
 * type makes the compiler reject a kind without a message, and the list of kinds is derived from
 * the same record, so the two can't drift apart.
 */
import { text, toolCall, reply } from './demo-part';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import type { BlockKind } from '../timeline/timeline-block';

/**
 * The id comes from the kind, as in fx-tools, so it is unique within the record.
 */
const message = (kind: BlockKind, part: ChatPart) => reply({ id: `fx-${kind}` }, part);

/** The smallest message that shows a block of each kind. */
export const BLOCK_FIXTURES: Record<BlockKind, ChatUIMessage> = {
  text: message('text', text('Hello **there**')),
  reasoning: message('reasoning', { type: 'reasoning', text: 'Let me think.', state: 'done' }),
  input: message('input', { type: 'data-conversation-input', data: { mode: 'steer', text: 'Also do X' } }),
  tools: message('tools', toolCall('Bash', 'fx-b1', { input: { command: 'ls' }, output: 'a.txt' })),
  files: message(
    'files',
    toolCall('PresentFiles', 'fx-f1', { input: {}, output: [{ outputPath: '/workspace/outputs/report.pdf' }] }),
  ),
  error: message('error', { type: 'data-error', data: { errorInfo: { title: 'Failed', description: 'Boom' } } }),
  compaction: message('compaction', { type: 'data-context-compaction', data: { trigger: 'manual' } }),
  unknown: message('unknown', { type: 'hologram', data: {} } as unknown as ChatPart),
};

/**
 * Object.keys returns plain strings, hence the cast; the order is that of the record above.
 */
export const BLOCK_KINDS = Object.keys(BLOCK_FIXTURES) as BlockKind[];

/** The compiler asks for a message of each kind. */
export const BLOCK_KINDS_COMPLETE = true;
