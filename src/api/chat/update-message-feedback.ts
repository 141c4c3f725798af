import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatMessageParamsSchema } from './chat-params';

export const UPDATE_MESSAGE_FEEDBACK = '/base/{baseId}/chat/{chatId}/messages/{messageId}/feedback';

export const CHAT_MESSAGE_FEEDBACK_TYPES = ['thumbsUp', 'thumbsDown'] as const;

export const updateMessageFeedbackRoSchema = z
  .object({
    type: z.enum(CHAT_MESSAGE_FEEDBACK_TYPES).nullable().meta({ description: 'Null clears the feedback' }),
    // `abort`, so that for a comment that is too long only this is reported, and not the rules below.
    comment: z.string().max(2000, { abort: true }).optional().meta({ description: 'Only with thumbs down' }),
  })
  .refine(({ type, comment }) => type !== null || comment === undefined, {
    path: ['comment'],
    message: 'Cannot send comment when clearing feedback',
  })
  .refine(({ type, comment }) => type !== 'thumbsUp' || comment === undefined, {
    path: ['comment'],
    message: 'thumbsUp does not accept a comment',
  });
export type IUpdateMessageFeedbackRo = z.infer<typeof updateMessageFeedbackRoSchema>;

export const updateMessageFeedbackRoute = registerRoute({
  method: 'patch',
  path: UPDATE_MESSAGE_FEEDBACK,
  description: 'Set, change or clear the feedback on an assistant message',
  request: { params: chatMessageParamsSchema, body: jsonBody(updateMessageFeedbackRoSchema) },
  responses: { 200: { description: 'The feedback as stored, or null when it was cleared' } },
  tags: ['chat'],
});

export const updateMessageFeedback = async (
  baseId: string,
  chatId: string,
  messageId: string,
  body: IUpdateMessageFeedbackRo,
) =>
  apiClient.patch<IUpdateMessageFeedbackRo | null>(
    urlBuilder(UPDATE_MESSAGE_FEEDBACK, { baseId, chatId, messageId }),
    body,
  );
