import { isActiveGenerationState } from '@/api/chat/generation-state';
import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import type { ChatThreadResult } from '@/chat-core/thread/use-chat-thread';

type Thread = Pick<ChatThreadResult, 'messages' | 'probeAndResume' | 'regenerate' | 'refreshMessages'>;

/** Goes on with a reply that still runs, fetches one that is done, and asks again only where there is none. */
export async function retryReply(
  thread: Thread,
  { generationState, recommendedAction }: IChatGenerationStatus,
): Promise<void> {
  if (isActiveGenerationState(generationState)) {
    await thread.probeAndResume('manual');
    return;
  }
  const isDone = generationState === 'succeeded' || generationState === 'completed';
  if (!isDone && recommendedAction !== 'refresh_messages') {
    await thread.regenerate();
    return;
  }
  const last = thread.messages.at(-1);
  const stored = await thread.refreshMessages();
  // A message that the server had listed before was deleted on another device.
  const isLost = last?.role === 'user' && !last.createdBy && stored?.every(({ id }) => id !== last.id);
  if (isLost) await thread.regenerate();
}
