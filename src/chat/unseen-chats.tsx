import { useEffect, useEffectEvent, useState } from 'react';

import { sendHanded } from '@/composer/drafts/send-draft';

import { dropHandedDraft, handedDraft, type UnseenChat, useUnseenChats } from './handed-drafts';
import { useOpenChat } from './panel/use-open-chat';
import { appChatEndpoints } from './session/chat-endpoints';

const forget = (chat: UnseenChat) =>
  useUnseenChats.setState(({ chats }) => ({ chats: chats.filter((one) => one !== chat) }));

function Sender({ chat }: { chat: UnseenChat }) {
  const { baseId, chatId, appId } = chat;
  const [endpoints] = useState(() => (appId ? appChatEndpoints(baseId, appId, chatId) : undefined));
  const { session, draft } = useOpenChat({ baseId, chatId, endpoints, active: false });
  const send = useEffectEvent(async () => {
    const place = appId ?? chatId;
    const message = handedDraft(place);
    // From here on the chat's own draft keeps it.
    dropHandedDraft(place);
    if (message) {
      await sendHanded(draft, message, (text, { id, onAccepted }) => {
        const accept = () => {
          onAccepted();
          forget(chat);
        };
        return session.send(text, { id, onAccepted: accept });
      });
    }
    forget(chat);
  });
  useEffect(() => void send(), []);
  return null;
}

/** Chats that are there only until the server has what was said in them. */
export const UnseenChats = () =>
  useUnseenChats(({ chats }) => chats).map((chat) => <Sender key={chat.turn} chat={chat} />);
