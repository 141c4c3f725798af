import { useTranslation } from 'react-i18next';

import { ChatType } from '@/api/chat/chat-type';
import type { HomeChat } from '@/data/chats/home-chat';
import { useChatActions } from '@/data/chats/use-chat-actions';
import { isPinUnsupported } from '@/data/lists/unsupported';

import { ChatMenuSheet } from './chat-menu-sheet';

interface ChatMenuProps {
  visible: boolean;
  onClose: () => void;
  baseId: string;
  chatId: string;
  name: string;
  /** The chat as the lists have it. */
  chat?: HomeChat;
}

/** The menu of the chat on screen. */
export function ChatMenu({ baseId, chatId, name, chat, ...sheet }: ChatMenuProps) {
  const { t } = useTranslation();
  const { togglePin, archive, rename, remove } = useChatActions();
  const pinned = chat?.pinned ?? false;

  const changePin = async () => {
    try {
      await togglePin.mutateAsync({ baseId, chatId, pinned: !pinned });
    } catch (error) {
      throw isPinUnsupported(error) ? new Error(t('chat.menu.pinUnsupported')) : error;
    }
  };

  return (
    <ChatMenuSheet
      {...sheet}
      name={name}
      isApp={chat?.type === ChatType.AppGen}
      canManage={chat?.canManage !== false}
      pinned={pinned}
      onTogglePin={changePin}
      onRename={(newName) => rename.mutateAsync({ baseId, chatId, name: newName })}
      onArchive={() => archive.mutateAsync({ baseId, chatId })}
      onDelete={() => remove.mutateAsync({ baseId, chatId })}
    />
  );
}
