import { useRoute } from 'expo-router';

import { fromWebRouteParams } from '@/shell/navigation/routes';
import { useTextParams } from '@/shell/navigation/use-text-params';

import { WebScreen } from './web-screen';

type WebParams = Partial<Record<'search' | 'title' | 'fromChatId' | 'fromChatName', string>>;

/** The screen of every page that the client leaves to the hosted web application. */
export function WebRoute() {
  const { path }: { path?: string[] } = useRoute().params ?? {};
  const { search, title, fromChatId, fromChatName } = useTextParams<WebParams>();
  const fromChat = fromChatId ? { id: fromChatId, name: fromChatName || undefined } : undefined;
  return <WebScreen path={fromWebRouteParams(path, search)} title={title} fromChat={fromChat} />;
}
