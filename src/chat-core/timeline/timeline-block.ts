import type { ToolRowInfo } from './tool-row';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import type { PresentedFile } from '../files/presented-file';
import type { ContextCompaction, ConversationInput } from '../messages/data-parts';

/** Where a block comes from: its part's place in the message, and a key that no other block of the message has. */
export interface BlockPlace {
  key: string;
  index: number;
}

export type TimelineBlock =
  | (BlockPlace & { kind: 'text'; text: string })
  | (BlockPlace & { kind: 'reasoning'; text: string; streaming: boolean; durationMs?: number })
  | (BlockPlace & ConversationInput & { kind: 'input' })
  | { kind: 'tools'; key: string; tools: ToolRowInfo[] }
  | { kind: 'files'; key: string; files: PresentedFile[] }
  | (BlockPlace & { kind: 'error'; error: ChatErrorInfo })
  | (BlockPlace & { kind: 'compaction'; data: ContextCompaction })
  /** A part that this version doesn't know. */
  | (BlockPlace & { kind: 'unknown'; type: string });

export type BlockKind = TimelineBlock['kind'];

export const BLOCK_KINDS = [
  'text',
  'reasoning',
  'input',
  'tools',
  'files',
  'error',
  'compaction',
  'unknown',
] as const satisfies BlockKind[];

/** Compiles only while the list above holds every kind. */
export const BLOCK_KINDS_COMPLETE: [BlockKind] extends [(typeof BLOCK_KINDS)[number]] ? true : never = true;
