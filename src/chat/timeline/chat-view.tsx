import type { ChatStatus } from 'ai';
import { memo, type ReactNode, useRef, useState } from 'react';
import { View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { isSteered } from '@/chat-core/messages/user-message';
import { isTransportActive } from '@/chat-core/resume/probe-reason';
import { createComposerDraft } from '@/composer/drafts/composer-draft';
import type { OnSend } from '@/composer/drafts/send-draft';
import type { DraftHost } from '@/composer/drafts/use-composer-draft';
import type { ModelChoice } from '@/composer/model/use-model-choice';
import type { AgentPrincipal } from '@/composer/skills/agent-principal';
import { Centered } from '@/ui/centered';
import { useLiquidGlass } from '@/ui/glass';
import { useStableHandler } from '@/ui/use-stable-handler';

import { BottomStack } from './bottom-stack';
import { ChatFrame, type PagePlacement } from './chat-frame';
import { ClosingBlocks, isRecovering } from './closing-blocks';
import { EmptyChat } from './empty-chat';
import { createGrowingReply, GrowingReplyContext } from './growing-reply';
import type { MessageHost } from './message-item';
import type { Senders } from './message-sender';
import { ReplyNotice } from './reply-notice';
import { TurnList, type TurnListHandle } from './turn-list';
import { TurnHostContext } from './turn-row';
import { useSteadyMessages } from './use-steady-messages';
import { useTurnHost } from './use-turn-host';
import { chooseGate, type GateHost } from '../gates/choose-gate';
import type { ChatRecovery, ChatSessionQueue } from '../session/session-state';
import { ReplyRestsContext } from '../tools/stage-row';

interface ChatViewProps extends Omit<MessageHost, 'baseId' | 'contextAppId'>, DraftHost, PagePlacement, GateHost {
  /** Oldest first. */
  messages: ChatUIMessage[];
  status: ChatStatus;
  /** When the running turn began, in milliseconds since the epoch. */
  startedAt?: number;
  baseId?: string;
  principal?: AgentPrincipal;
  /** The first page of the history is being read. */
  loading?: boolean;
  /** The chat is about to get its first messages. */
  seeding?: boolean;
  error?: ChatErrorInfo;
  recovery?: ChatRecovery;
  /** The host knows that a reply runs, whatever the connection says. */
  turnBusy?: boolean;
  queue?: ChatSessionQueue;
  model?: ModelChoice;
  senders?: Senders;
  /** Labels of the lines between turns, by the key of the turn below. */
  turnDividers?: ReadonlyMap<string, string>;
  readOnly?: boolean;
  emptyState?: ReactNode;
  composerPlaceholder?: string;
  onSend: OnSend;
  onStop: () => void;
  /** Offers to empty the chat. */
  onClear?: () => Promise<unknown>;
  hasOlder?: boolean;
  loadingOlder?: boolean;
  onLoadOlder?: () => void;
}

const isBusy = ({ status, recovery, turnBusy }: ChatViewProps) =>
  isTransportActive(status) || Boolean(recovery?.active || recovery?.reconnecting || turnBusy);

/** A conversation, from its first turn to the composer. */
export function ChatView(props: ChatViewProps) {
  const [reply] = useState(createGrowingReply);
  const messages = useSteadyMessages(props.messages, isBusy(props), reply);
  return (
    <GrowingReplyContext value={reply}>
      <Conversation {...props} messages={messages} />
    </GrowingReplyContext>
  );
}

/** Memoised: while a reply grows, all of this stays as it is. */
const Conversation = memo(function Conversation(props: ChatViewProps) {
  const { baseId = '', error, recovery, queue, onRetry, assistantName, startedAt } = props;
  // What was said into a running reply stands inside that reply.
  const messages = props.messages.filter((message) => !isSteered(message));
  const { loading = false, hosted = false, topInset = 0, bottomInset = 0 } = props;

  const surface = useLiquidGlass() ? 'glass' : 'solid';

  const list = useRef<TurnListHandle>(null);
  // A page that another one covers loses its composer for that time, and must not lose what is typed there.
  const [draft] = useState(() => props.draft ?? createComposerDraft(props.initialText, props.initialTokens));
  const [stackHeight, setStackHeight] = useState(0);
  const [wasLoading, setWasLoading] = useState(loading);
  if (loading && !wasLoading) setWasLoading(true);

  const last = messages.at(-1);
  const busy = isBusy(props);

  const send = useStableHandler<OnSend>((...said) => {
    if (!busy) list.current?.awaitPrompt();
    return props.onSend(...said);
  })!;
  const gate = chooseGate(props);

  // Nothing is here because the messages could not be read.
  const isUnreadable = !last && error !== undefined && error.retryable !== false;
  const awaiting = busy && last?.role === 'user';
  const streamingId = busy && last?.role === 'assistant' ? last.id : undefined;
  const host = useTurnHost({ ...props, baseId, streamingId, startedAt });
  const place = { topInset, bottomPadding: hosted ? bottomInset : stackHeight };

  const drawContent = () => {
    // What is said meanwhile shows at once.
    if (loading && !last) {
      return (
        <View style={{ flex: 1, paddingTop: place.topInset, paddingBottom: place.bottomPadding }}>
          <Centered loading />
        </View>
      );
    }
    if (props.seeding) return <View style={{ flex: 1 }} />;
    if (!last) {
      return (
        <EmptyChat {...place} error={isUnreadable ? error : undefined} onRetry={onRetry}>
          {props.emptyState}
        </EmptyChat>
      );
    }
    return (
      <TurnHostContext value={host}>
        <TurnList
          {...place}
          ref={list}
          messages={messages}
          busy={busy}
          userId={host.user?.id}
          dividers={props.turnDividers}
          wasLoading={wasLoading}
          showsJump={!gate}
          hasOlder={props.hasOlder ?? false}
          loadingOlder={props.loadingOlder ?? false}
          onLoadOlder={props.onLoadOlder}
        >
          <ClosingBlocks
            awaiting={awaiting}
            steers={queue?.pendingSteers}
            recovery={recovery}
            assistantName={assistantName}
            startedAt={startedAt}
          />
        </TurnList>
      </TurnHostContext>
    );
  };

  return (
    <ChatFrame
      {...props}
      onBottomHeight={setStackHeight}
      bottom={
        <BottomStack
          draft={draft}
          initialText={props.initialText}
          onTextChange={props.onTextChange}
          onTokensChange={props.onTokensChange}
          placeholder={props.composerPlaceholder}
          baseId={props.baseId || undefined}
          model={props.model}
          surface={surface}
          busy={busy}
          disabled={props.readOnly || (isUnreadable && !props.emptyState)}
          error={isUnreadable ? undefined : error}
          onRetry={onRetry}
          queue={queue}
          shared={props.shared}
          senders={props.senders}
          gate={gate}
          onSend={send}
          onStop={props.onStop}
          principal={props.principal}
          filesClient={props.filesClient}
          onOpenPath={props.onOpenPath}
          onClear={props.onClear}
          onFocusChange={(focused) => focused && list.current?.followEnd()}
        />
      }
    >
      <ReplyRestsContext value={gate !== undefined || Boolean(recovery && isRecovering(recovery))}>
        {drawContent()}
      </ReplyRestsContext>
      <ReplyNotice busy={busy} last={last} waiting={gate !== undefined} />
    </ChatFrame>
  );
});
