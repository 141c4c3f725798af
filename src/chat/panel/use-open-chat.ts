import { useEffect, useEffectEvent, useRef } from 'react';

import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import { addMessage, type ComposerDraft, dropArrived } from '@/composer/drafts/composer-draft';
import { useCompletionBanner } from '@/data/running/completion-banner-store';
import { noteAfterTransition } from '@/shell/navigation/run-after-transition';
import { usePrefs } from '@/shell/prefs';

import { useReadReplies } from './use-read-replies';
import { takeTypedAnswers } from '../gates/typed-answers';
import { useChatSession } from '../session/use-chat-session';

interface OpenChatOptions {
  baseId: string;
  chatId: string;
  /** Given for the chat that builds an app. */
  endpoints?: ChatEndpoints;
  /** The chat is shown and in use. */
  active: boolean;
  /** Another screen lies over that of the chat. */
  covered?: boolean;
  /** What is typed, when that is not the chat's own draft. */
  draft?: ComposerDraft;
}

/** A chat on a screen: its session, what is typed in it, and that the user has read it. */
export function useOpenChat({ baseId, chatId, endpoints, active, covered, ...given }: OpenChatOptions) {
  const session = useChatSession(baseId, chatId, endpoints, covered, given.draft);
  const { draft } = session;
  // A reply whose connection broke still runs, and may end before it is found again.
  const { awaitsUser, busy, catchUp, loading, messages, pendingQuestion, queue } = session;

  const wasActive = useRef(active);
  useEffect(() => {
    if (active && !wasActive.current) catchUp();
    wasActive.current = active;
  }, [active, catchUp]);

  useReadReplies(baseId, chatId, busy, active);
  useEffect(() => {
    if (active && !busy) noteAfterTransition(() => usePrefs.getState().markChatOpened(chatId));
  }, [active, busy, chatId]);
  useEffect(() => {
    if (active && awaitsUser) useCompletionBanner.getState().noteQuestionSeen(chatId);
  }, [active, awaitsUser, chatId]);
  // A message in the draft may have reached the server although its answer was lost, even before the client was started.
  const waiting = queue.items;
  useEffect(() => {
    const hasArrived = (id: string) =>
      messages.some((message) => message.id === id) || waiting.some((item) => item.id === id && !item.sending);
    dropArrived(draft, hasArrived);
  }, [draft, messages, waiting]);
  const rescueAnswer = useEffectEvent(() => {
    const typed = takeTypedAnswers(messages, pendingQuestion?.toolCallId);
    if (typed) addMessage(draft, typed);
  });
  const pendingCallId = pendingQuestion?.toolCallId;
  useEffect(() => rescueAnswer(), [pendingCallId, loading]);
  return { session, draft };
}
