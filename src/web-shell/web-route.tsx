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

/** Leads to the home. If the home is already open below, this goes back to it. */
function ToStart() {
  const router = useRouter();
  useEffect(() => router.dismissTo('/'), [router]);
  return null;
}

/** Asks the user whether to download a file. The question appears over the screen from which the link was opened. */
function FileOffer({ path }: { path: string }) {
  const { take } = usePageDownload();
  useLinkRoute(() => void take({ url: path }));
  return null;
}

/** The screen for all pages that the client does not draw itself, but leaves to the hosted web application. */
export function WebRoute() {
  const { path: segments }: { path?: string[] } = useRoute().params ?? {};
  const { search, fromChatId } = useTextParams<{ search?: string; fromChatId?: string }>();
  const path = fromWebRouteParams(segments, search);
  const fromChat = useFromChat(path && findPlace(path).baseId, fromChatId);
  if (!path) return <ToStart />;
  return isDownloadPath(path) ? <FileOffer path={path} /> : <WebScreen path={path} fromChat={fromChat} />;
}
