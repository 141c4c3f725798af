import { useRoute, useRouter } from 'expo-router';
import { useEffect } from 'react';

import { isDownloadPath } from '@/content/files/download-path';
import { useFromChat } from '@/data/chats/use-from-chat';
import { fromWebRouteParams } from '@/shell/navigation/routes';
import { useLinkRoute } from '@/shell/navigation/use-link-route';
import { useTextParams } from '@/shell/navigation/use-text-params';

import { findPlace } from './page-place';
import { usePageDownload } from './use-page-download';
import { WebScreen } from './web-screen';

/** Leads back to the start, which may lie below already. */
function ToStart() {
  const router = useRouter();
  useEffect(() => router.dismissTo('/'), [router]);
  return null;
}

/** Asks whether to load a file, over the screen that led to it. */
function FileOffer({ path }: { path: string }) {
  const { take } = usePageDownload();
  useLinkRoute(() => void take({ url: path }));
  return null;
}

/** The screen of every page that the client leaves to the hosted web application. */
export function WebRoute() {
  const { path: segments }: { path?: string[] } = useRoute().params ?? {};
  const { search, fromChatId } = useTextParams<{ search?: string; fromChatId?: string }>();
  const path = fromWebRouteParams(segments, search);
  const fromChat = useFromChat(path && findPlace(path).baseId, fromChatId);
  if (!path) return <ToStart />;
  return isDownloadPath(path) ? <FileOffer path={path} /> : <WebScreen path={path} fromChat={fromChat} />;
}
