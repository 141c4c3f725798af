import { noteName } from './known-names';

interface OpenedChat {
  baseId: string;
  chatId: string;
  /** Only of the chat that builds an app. */
  appId?: string;
  name: string;
  /** Only of the run of a routine. */
  routineId?: string;
}

/** The page of an app on which its chat is. */
export function appChatRoute({ baseId, appId, name }: Record<'baseId' | 'appId' | 'name', string>) {
  noteName(appId, name);
  return { pathname: '/base/[baseId]/app/[appId]', params: { baseId, appId, page: 'chat' } } as const;
}

/** Where a chat opens: one that builds an app, on the page of that app. */
export function chatRoute({ baseId, chatId, appId, name, routineId }: OpenedChat) {
  if (appId) return appChatRoute({ baseId, appId, name });
  noteName(chatId, name);
  return {
    pathname: '/chat/[baseId]/[chatId]',
    params: { baseId, chatId, ...(routineId && { routineId }) },
  } as const;
}
