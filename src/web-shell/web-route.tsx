import { useRoute, useRouter } from 'expo-router';
import { useEffect } from 'react';

import { useChatName } from '@/data/chats/use-chat-name';
import { fromWebRouteParams } from '@/shell/navigation/routes';
import { useTextParams } from '@/shell/navigation/use-text-params';

import { findPlace } from './page-place';
import { WebScreen } from './web-screen';

/** Leads back to the start, which may lie below already. */
function ToStart() {
  const router = useRouter();
  useEffect(() => router.dismissTo('/'), [router]);
  return null;
}

/** The screen of every page that the client leaves to the hosted web application. */
export function WebRoute() {
  const { path: segments }: { path?: string[] } = useRoute().params ?? {};
  const { search, fromChatId } = useTextParams<{ search?: string; fromChatId?: string }>();
  const path = fromWebRouteParams(segments, search);
  const chatName = useChatName(path && findPlace(path).baseId, fromChatId);
  const fromChat = fromChatId ? { id: fromChatId, name: chatName } : undefined;
  return path ? <WebScreen path={path} fromChat={fromChat} /> : <ToStart />;
}
