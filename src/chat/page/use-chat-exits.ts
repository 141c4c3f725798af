import { useRouter } from 'expo-router';

import { routeFromChat } from './route-from-chat';

interface ChatOrigin {
  baseId: string;
  chatId: string;
  name: string;
}

/** The ways that lead out of a chat. What they open can lead back to it. */
export function useChatExits({ baseId, chatId, name }: ChatOrigin) {
  const router = useRouter();
  const openPath = (path: string) => router.push(routeFromChat(path, { baseId, id: chatId, name }));
  return {
    openPath,
    openTree: () => openPath(`/base/${baseId}`),
    startChat: () => router.push({ pathname: '/new', params: { baseId } }),
  };
}
