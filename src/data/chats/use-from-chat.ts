import { knownName } from '@/shell/navigation/known-names';

import { useListedChat } from './use-chat-history';

/** The chat that the user came from, of which the address tells the id. The lists name it when nothing here has opened it. */
export function useFromChat(baseId = '', id = ''): { id: string; name?: string } | undefined {
  const known = knownName(id);
  const listed = useListedChat(known || !id ? '' : baseId, id);
  return id ? { id, name: known || listed?.name } : undefined;
}
