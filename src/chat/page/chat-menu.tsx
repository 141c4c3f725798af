import type { HomeChat } from '@/data/chats/home-chat';
import type { useChatActions } from '@/data/chats/use-chat-actions';

import { ChatMenuSheet } from './chat-menu-sheet';

interface ChatMenuProps {
  visible: boolean;
  onClose: () => void;
  baseId: string;
  chatId: string;
  name: string;
  /** The chat as the lists have it. */
  chat?: HomeChat;
  actions: ReturnType<typeof useChatActions>;
}

/** The menu of a chat that the lists have, or soon will. */
export function ChatMenu({ baseId, chatId, name, chat, actions, ...sheet }: ChatMenuProps) {
  const { togglePin, archive, rename, remove } = actions;

  return (
    <ChatMenuSheet
      {...sheet}
      name={name}
      isApp={chat?.isApp}
      canManage={chat?.canManage}
      pinned={chat?.pinned}
      onTogglePin={() => togglePin.mutateAsync({ baseId, chatId, pinned: !chat?.pinned })}
      onRename={(newName) => rename.mutateAsync({ baseId, chatId, name: newName })}
      onArchive={() => archive.mutateAsync({ baseId, chatId })}
      onDelete={() => remove.mutateAsync({ baseId, chatId })}
    />
  );
}
