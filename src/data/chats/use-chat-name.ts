import { knownName } from '@/shell/navigation/known-names';

import { useListedChat } from './use-chat-history';

/** What a chat is called of which the address tells only the id. The lists are asked when the user did not come from there. */
export function useChatName(baseId = '', chatId = ''): string | undefined {
  const known = knownName(chatId);
  const listed = useListedChat(known || !chatId ? '' : baseId, chatId);
  return known || listed?.name;
}
