/*
 * Serves the chat in which an app is built, by reusing the handlers of ordinary chats at paths
 * that name the app. Sending has a handler of its own, because it takes two forms of body: one is
 * answered with a stream of messages, the other with plain JSON. Opening a new chat removes those
 * that the app had.
 */
import { createUIMessageStreamResponse } from 'ai';

import { APP_CHAT, appChatRoSchema } from '@/api/app/app-chat';
import { appParamsSchema } from '@/api/app/app-params';
import { APP_OPEN_NEW_CHAT } from '@/api/app/open-new-chat';
import { APP_CHAT_STEER, appChatSteerRoSchema } from '@/api/app/steer-app-chat';
import { CHAT_SEND } from '@/api/chat/chat-stream';
import { ChatType } from '@/api/chat/chat-type';
import { jsonBody } from '@/api/route';
import { generateChatMessageId } from '@/core/id';

import { addChat, findChat, listChats, removeChat } from '../chat/chats';
import { post, steerQueued } from '../chat/conversation';
import { sandboxAnswers } from '../chat/sandbox';
import { postSchema, streamAnswers, toPost } from '../chat/stream';
import { answer, type RouteAnswer } from '../router';
import { findApp } from './built-apps';

/** An app's chat answers as any other, at paths that name the app in place of the chat. */
function atApp({ route, ...rest }: RouteAnswer): RouteAnswer {
  // For example, `/chat/{chatId}/stop` becomes `/app/{appId}/chat/cancel`. Only the route changes;
  // the handler stays the same and is called with the app's parameters.
  const path = route.path.replace('/chat/{chatId}', '/app/{appId}/chat').replace(/stop$/, 'cancel');
  return { ...rest, route: { ...route, path, request: { ...route.request, params: appParamsSchema } } };
}

const responses = { 200: { description: 'Done' } };
const tags = ['app'];

/**
 * The ordinary route for sending is left out, as the handler for `APP_CHAT` takes its place.
 */
export const appChatAnswers = [
  ...[...streamAnswers, ...sandboxAnswers].filter(({ route }) => route.path !== CHAT_SEND).map(atApp),

  answer(
    {
      method: 'post',
      path: APP_CHAT,
      request: { params: appParamsSchema, body: jsonBody(postSchema.or(appChatRoSchema)) },
      responses,
      tags,
    },
    (call) => {
      const chat = findChat(call);
      const userId = call.session.user.me.id;
      // The key `messages` tells the two forms of body apart.
      if ('messages' in call.body)
        return createUIMessageStreamResponse({ stream: post(chat, toPost(call.body, userId)) });
      const message = { id: generateChatMessageId(), parts: [{ type: 'text', text: call.body.message }] };
      // This form is answered with JSON, so nobody reads the stream that `post` returns, and it is
      // cancelled at once. The answer does not wait for that.
      void post(chat, { message, userId, isSteering: false, isRegeneration: false }).cancel();
      return call.context.json({ success: true, chatId: chat.id });
    },
  ),

  answer(
    {
      method: 'post',
      path: APP_CHAT_STEER,
      request: { params: appParamsSchema, body: jsonBody(appChatSteerRoSchema) },
      responses,
      tags,
    },
    (call) => call.context.json({ accepted: steerQueued(findChat(call), call.body.queuedMessageId) }),
  ),

  answer({ method: 'post', path: APP_OPEN_NEW_CHAT, request: { params: appParamsSchema }, responses, tags }, (call) => {
    const { baseId, appId: resourceId } = call.params;
    // Comes before the removal on purpose: `findApp` throws if the app does not exist or the
    // caller may not update it, and then the old chats are still there.
    const { name } = findApp(call, 'app|update').node.resourceMeta;
    // `filter` makes a new array, so removing chats does not disturb the walk through them.
    listChats()
      .filter((chat) => chat.resourceId === resourceId)
      .forEach(removeChat);
    addChat({ baseId, name, type: ChatType.AppGen, resourceId, createdBy: call.session.user.me.id });
    return call.context.json({ success: true });
  }),
];
