import { useRoute, useRouter } from 'expo-router';
import { useEffect } from 'react';

import { fromWebRouteParams } from '@/shell/navigation/routes';
import { useTextParams } from '@/shell/navigation/use-text-params';

import { WebScreen } from './web-screen';

type WebParams = Partial<Record<'search' | 'title' | 'fromChatId' | 'fromChatName', string>>;

/** Leads back to the start, which may lie below already. */
function ToStart() {
  const router = useRouter();
  useEffect(() => router.dismissTo('/'), [router]);
  return null;
}

/** The screen of every page that the client leaves to the hosted web application. */
export function WebRoute() {
  const { path }: { path?: string[] } = useRoute().params ?? {};
  const { search, title, fromChatId, fromChatName } = useTextParams<WebParams>();
  const fromChat = fromChatId ? { id: fromChatId, name: fromChatName || undefined } : undefined;
  const page = fromWebRouteParams(path, search);
  return page ? <WebScreen path={page} title={title} fromChat={fromChat} /> : <ToStart />;
}
