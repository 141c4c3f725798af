import { useEffect, useRef } from 'react';

import { baseChatKey } from '@/chat-core/transport/base-chat-endpoints';
import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import { type ComposerDraft, dropArrived } from '@/composer/drafts/composer-draft';
import type { Sending } from '@/composer/drafts/send-draft';
import { useKeptDraft } from '@/composer/drafts/use-kept-draft';
import { noteAfterTransition } from '@/shell/navigation/run-after-transition';
import { usePrefs } from '@/shell/prefs';

import { useHandedDraft } from './use-handed-draft';
import { useReadReplies } from './use-read-replies';
import { type ChatSession, useChatSession } from '../session/use-chat-session';

type SendHanded = (session: ChatSession, message: string, sending: Sending) => unknown;

interface OpenChatOptions {
  baseId: string;
  chatId: string;
  /** Of the chat that builds an app. */
  endpoints?: ChatEndpoints;
  /** The chat is shown and in use. */
  active: boolean;
  /** What is typed, when that is not the chat's own draft. */
  draft?: ComposerDraft;
  /** A text that another screen hands over. The next one counts once this one has been cleared. */
  handed?: string;
  onHandedSent?: () => void;
  /** Sends what was handed over, in place of the session. */
  sendHanded?: SendHanded;
}

/** Only a first message begins by itself. */
export const sendFirst: SendHanded = ({ messages, send }, ...said) => (messages.length ? 'rejected' : send(...said));

/** A chat on a screen: its session, what is typed in it, and that the user has read it. */
export function useOpenChat({ baseId, chatId, endpoints, active, ...given }: OpenChatOptions) {
  const session = useChatSession(baseId, chatId, endpoints);
  const ownDraft = useKeptDraft(endpoints?.key ?? baseChatKey(baseId, chatId));
  const draft = given.draft ?? ownDraft;
  // A reply whose connection broke still runs, and may end before it is found again.
  const { busy, catchUp, messages, queue, send } = session;

  const wasActive = useRef(active);
  useEffect(() => {
    if (active && !wasActive.current) catchUp();
    wasActive.current = active;
  }, [active, catchUp]);
  useEffect(() => {
    if (!active) return;
    // What was on its way when another screen of the chat was left has arrived.
    return draft.subscribe((now, before) => {
      if (now.sending.length < before.sending.length) catchUp();
    });
  }, [active, catchUp, draft]);

  useReadReplies(baseId, chatId, busy, active);
  useEffect(() => {
    if (active && !busy) noteAfterTransition(() => usePrefs.getState().markChatOpened(chatId));
  }, [active, busy, chatId]);
  useHandedDraft({
    handed: given.handed,
    ready: !session.loading,
    send: (message, sending) =>
      given.sendHanded ? given.sendHanded(session, message, sending) : send(message, sending),
    onSent: given.onHandedSent,
    draft,
  });
  // It may have got through although nobody heard so, even before the client was started.
  const waiting = queue.items;
  useEffect(() => {
    const hasArrived = (id: string) =>
      messages.some((message) => message.id === id) || waiting.some((item) => item.id === id && !item.sending);
    dropArrived(draft, hasArrived);
  }, [draft, messages, waiting]);
  return { session, draft };
}
