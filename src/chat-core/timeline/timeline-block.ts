import type { ToolRowInfo } from './tool-row';
import type { PresentedFile } from '../files/presented-file';
import type { DataBlock } from '../messages/data-parts';

/** Where a block comes from: its part's place in the message, and a key that no other block of the message has. */
export interface BlockPlace {
  key: string;
  index: number;
}

export type TimelineBlock =
  | (BlockPlace & { kind: 'text'; text: string })
  | (BlockPlace & { kind: 'reasoning'; text: string; streaming: boolean; durationMs?: number })
  | { kind: 'tools'; key: string; tools: ToolRowInfo[] }
  | { kind: 'files'; key: string; files: PresentedFile[] }
  | (BlockPlace & DataBlock)
  /** A part that this version doesn't know. */
  | (BlockPlace & { kind: 'unknown'; type: string });

export type BlockKind = TimelineBlock['kind'];
