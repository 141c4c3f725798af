import { noteName } from './known-names';

interface OpenedChat {
  baseId: string;
  chatId: string;
  /** Only set for a chat that builds an app. */
  appId?: string;
  name: string;
  /** Only set for a chat that is a run of a routine. */
  routineId?: string;
}

/** The screen of an app, at the page with its chat. */
export function appChatRoute({ baseId, appId, name }: Record<'baseId' | 'appId' | 'name', string>) {
  noteName(appId, name);
  return { pathname: '/base/[baseId]/app/[appId]', params: { baseId, appId, page: 'chat' } } as const;
}

/** The screen of a chat. A chat that builds an app opens on the screen of that app. */
export function chatRoute({ baseId, chatId, appId, name, routineId }: OpenedChat) {
  if (appId) return appChatRoute({ baseId, appId, name });
  noteName(chatId, name);
  return {
    pathname: '/chat/[baseId]/[chatId]',
    params: { baseId, chatId, ...(routineId && { routineId }) },
  } as const;
}
