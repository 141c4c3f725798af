import { noteName } from '@/shell/navigation/known-names';
import { toNativeRoute } from '@/shell/navigation/routes';

interface Chat {
  baseId: string;
  id: string;
  name?: string;
}

/** The screen for a path that a chat leads to. It offers to go on with the chat, unless it is about another base. */
export function routeFromChat(path: string, { baseId, id, name = '' }: Chat) {
  const [, baseOfPage = baseId] = /^\/base\/([^/?#]+)/.exec(path) ?? [];
  noteName(id, name);
  return toNativeRoute(path, baseOfPage === baseId ? { fromChatId: id } : {});
}
