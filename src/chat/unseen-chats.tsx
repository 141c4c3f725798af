import { useEffect, useEffectEvent } from 'react';

import { sendHanded } from '@/composer/drafts/send-draft';

import { dropHandedDraft, handedDraft, type UnseenChat, useUnseenChats } from './handed-drafts';
import { useOpenChat } from './panel/use-open-chat';

const forget = (chat: UnseenChat) =>
  useUnseenChats.setState(({ chats }) => ({ chats: chats.filter((one) => one !== chat) }));

function Sender({ chat }: { chat: UnseenChat }) {
  const { baseId, chatId } = chat;
  const { session, draft } = useOpenChat({ baseId, chatId, active: false });
  const send = useEffectEvent(async () => {
    const message = handedDraft(chatId);
    // From here on the chat's own draft keeps it.
    dropHandedDraft(chatId);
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
  useUnseenChats(({ chats }) => chats).map((chat) => <Sender key={chat.chatId} chat={chat} />);
