/*
 * Answers the requests around a running reply: sending a message, rejoining the stream, reading
 * the status, stopping, answering a tool and handling the queue. Each handler finds the chat first
 * and then works on its reply or passes it to the functions of the conversation; the state lives
 * on the chat and not here. A client that has lost its stream can learn from the status that a
 * reply still runs, and then rejoin it with the message id and the last sequence number it saw.
 */
import { createUIMessageStreamResponse } from 'ai';
import { z } from 'zod';

import { chatParamsSchema } from '@/api/chat/chat-params';
import { CHAT_SEND, CHAT_STREAM } from '@/api/chat/chat-stream';
import { chatQueueDeleteRoute } from '@/api/chat/delete-queued-chat-message';
import { getChatGenerationStatusRoute, type IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { chatQueueResumeRoute } from '@/api/chat/resume-chat-queue';
import { stopChatStreamRoute } from '@/api/chat/stop-chat-stream';
import { updateToolOutputRoute } from '@/api/chat/update-tool-output';
import { jsonBody } from '@/api/route';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { findChat, type Chat } from './chats';
import { post, removeQueued, resumeQueue, stop, type Post } from './conversation';

/**
 * Takes exactly one message, and only from the user. The parts are loose objects because a plain
 * object schema would strip the keys it does not name, such as the text of a text part.
 */
export const postSchema = z.object({
  trigger: z.enum(['submit-message', 'regenerate-message']),
  sendMode: z.literal('steer').optional(),
  messages: z
    .array(z.object({ id: z.string(), role: z.literal('user'), parts: z.array(z.looseObject({ type: z.string() })) }))
    .length(1),
});

/**
 * messages[0] exists because the schema demands a length of one. A missing sendMode means no
 * steering.
 */
export const toPost = ({ trigger, sendMode, messages }: z.infer<typeof postSchema>, userId: string): Post => ({
  message: messages[0],
  userId,
  isSteering: sendMode === 'steer',
  isRegeneration: trigger === 'regenerate-message',
});

/**
 * Query values arrive as strings, so the number is coerced: “17” becomes 17, while “-1” and “1.5”
 * are refused.
 */
const resumeSchema = z.object({
  afterSeq: z.coerce.number().int().min(0).optional(),
  messageId: z.string().optional(),
});

function readStatus(chat: Chat, streamInstanceId?: string): IChatGenerationStatus {
  const { reply, queue, isQueuePaused, messages, lastModifiedTime } = chat;
  // The state comes from the newest message of the agent, so a question that follows it does not
  // change the result.
  const last = messages.findLast(({ role }) => role === 'assistant');
  const status = {
    messageId: last?.id,
    queue: { queuedCount: queue.length, paused: isQueuePaused },
    waitingOnUser: reply?.isWaitingOnUser ?? false,
    updatedAt: lastModifiedTime,
  };
  const generationState = last?.metadata?.generation?.status;
  switch (generationState) {
    case 'running':
      // A running reply counts as attached only if its stream is read under this instance id.
      // Otherwise, also when the chat has no reply object, the client is told to resume.
      return reply?.stream.isRead(streamInstanceId)
        ? { ...status, generationState, transportState: 'attached', recommendedAction: 'keep_stream' }
        : { ...status, generationState, transportState: 'attachable', recommendedAction: 'resume_stream' };
    case 'succeeded':
      return { ...status, generationState, transportState: 'completed', recommendedAction: 'refresh_messages' };
    case 'failed':
      return { ...status, generationState, transportState: 'failed', recommendedAction: 'show_failed' };
    // Also covers a chat without any message of the agent and a message without generation
    // metadata.
    default:
      return { ...status, generationState: 'none', transportState: 'none', recommendedAction: 'none' };
  }
}

export const streamAnswers = [
  answer(
    {
      method: 'post',
      path: CHAT_SEND,
      request: { params: chatParamsSchema, body: jsonBody(postSchema) },
      responses: { 200: { description: 'The events of the reply' } },
      tags: ['chat'],
    },
    (call) => {
      // The author comes from the session; the body has no field for it.
      const stream = post(findChat(call), toPost(call.body, call.session.user.me.id));
      return createUIMessageStreamResponse({ stream });
    },
  ),

  answer(
    {
      method: 'get',
      path: CHAT_STREAM,
      request: { params: chatParamsSchema, query: resumeSchema },
      responses: { 200: { description: 'The events of the running reply' }, 204: { description: 'No reply runs' } },
      tags: ['chat'],
    },
    (call) => {
      const { reply } = findChat(call);
      const { afterSeq, messageId } = call.query;
      // Without a reply, or after its end, there is nothing to stream, and 204 tells the client so
      // without a body.
      if (!reply || reply.isOver) return call.context.body(null, 204);
      // The number belongs to an earlier reply: this one is told from its start.
      const isSameReply = messageId === reply.message.id;
      // With afterSeq 17 and the id of an older message, reading starts at 0, as 17 would skip
      // events of the present reply. With the right id but no number, undefined is passed on.
      return createUIMessageStreamResponse({ stream: reply.stream.read(isSameReply ? afterSeq : 0) });
    },
  ),

  answer(getChatGenerationStatusRoute, (call) =>
    call.context.json(readStatus(findChat(call), call.query.streamInstanceId)),
  ),

  answer(stopChatStreamRoute, (call) => stop(findChat(call))),

  answer(updateToolOutputRoute, (call) => {
    // A truthy result means that the reply took the answer. A chat without a reply falls through
    // to the conflict as well.
    if (findChat(call).reply?.answer(call.body)) return;
    throw new Refusal(HttpErrorCode.CONFLICT, 'The agent does not wait for this answer');
  }),

  answer(chatQueueDeleteRoute, (call) => removeQueued(findChat(call), call.context.req.param('messageId')!)),

  answer(chatQueueResumeRoute, (call) => resumeQueue(findChat(call))),
];
