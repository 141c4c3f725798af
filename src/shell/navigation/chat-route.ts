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

/** Where a chat opens: one that builds an app, on the page of that app. */
export const chatRoute = ({ baseId, chatId, appId, name, routineId }: OpenedChat) =>
  appId
    ? ({
        pathname: '/base/[baseId]/app/[appId]',
        params: { baseId, appId, chatName: wholeLetters(name), page: 'chat' },
      } as const)
    : ({
        pathname: '/chat/[baseId]/[chatId]',
        params: { baseId, chatId, name: wholeLetters(name), ...(routineId && { routineId }) },
      } as const);
