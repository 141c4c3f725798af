import { useRouter } from 'expo-router';

import { toNativeRoute } from '@/shell/navigation/routes';

interface ChatOrigin {
  baseId: string;
  chatId: string;
  name: string;
}

/** The ways that lead out of a chat. What they open can lead back to it. */
export function useChatExits({ baseId, chatId, name }: ChatOrigin) {
  const router = useRouter();
  const origin = { fromChatId: chatId, fromChatName: name };
  return {
    openPath: (path: string) => router.push(toNativeRoute(path, origin)),
    openTree: () => router.push({ pathname: '/base/[baseId]', params: { baseId, ...origin } }),
    startChat: () => router.push({ pathname: '/new', params: { baseId } }),
  };
}
