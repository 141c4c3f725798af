import { wholeLetters } from '../shorten';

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
export const appChatRoute = ({ baseId, appId, name }: Record<'baseId' | 'appId' | 'name', string>) =>
  ({
    pathname: '/base/[baseId]/app/[appId]',
    params: { baseId, appId, chatName: wholeLetters(name), page: 'chat' },
  }) as const;

/** Where a chat opens: one that builds an app, on the page of that app. */
export const chatRoute = ({ baseId, chatId, appId, name, routineId }: OpenedChat) =>
  appId
    ? appChatRoute({ baseId, appId, name })
    : ({
        pathname: '/chat/[baseId]/[chatId]',
        params: { baseId, chatId, name: wholeLetters(name), ...(routineId && { routineId }) },
      } as const);
