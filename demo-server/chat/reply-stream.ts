import type { UIMessageChunk } from 'ai';

import { getRandomString } from '@/core/random';

import { habits } from '../habits';

/** The events of one reply, numbered from 1, for readers that come and go. */
export class ReplyStream {
  isOver = false;
  private readonly events: UIMessageChunk[] = [];
  private readonly readers = new Map<string, ReadableStreamDefaultController<UIMessageChunk>>();

  constructor(private readonly messageId: string) {}

  get lastSeq() {
    return this.events.length;
  }

  /** Whether somebody still reads the stream that was given out under this id. */
  isRead = (streamInstanceId?: string) => this.readers.has(streamInstanceId ?? '');

  push(event: UIMessageChunk) {
    this.events.push(event);
    this.announce(event);
    if (habits.hasNewEvents && event.type === 'text-start') this.announce({ type: 'usage' } as never);
  }

  /** Sends an event to the present readers only. It has no number, and later readers don't get it. */
  announce(event: UIMessageChunk) {
    for (const reader of this.readers.values()) reader.enqueue(event);
  }

  end() {
    this.isOver = true;
    for (const reader of this.readers.values()) reader.close();
    this.readers.clear();
  }

  /** What came after the event of this number and all that still comes. */
  read(afterSeq = 0): ReadableStream<UIMessageChunk> {
    const streamInstanceId = getRandomString(16);
    const data = { streamInstanceId, messageId: this.messageId, afterSeq };
    return new ReadableStream<UIMessageChunk>({
      start: (reader) => {
        reader.enqueue({ type: 'data-stream-binding', data, transient: true });
        for (const event of this.events.slice(afterSeq)) reader.enqueue(event);
        if (this.isOver) reader.close();
        else this.readers.set(streamInstanceId, reader);
      },
      cancel: () => {
        this.readers.delete(streamInstanceId);
      },
    });
  }
}
