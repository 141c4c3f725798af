import { type ComponentProps, type RefObject, useRef, useState } from 'react';
import { View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { Composer, type ComposerHandle } from '@/composer/composer';
import type { ComposerDraft } from '@/composer/drafts/composer-draft';

import { ComposerBackdrop } from './composer-backdrop';
import { ErrorPanel } from './error-panel';
import { type Gate, GatePresentation } from './gate-presentation';
import { QueuePanel } from './queue-panel';
import { useQueueEdit } from './use-queue-edit';
import type { ShownSession } from '../session/use-chat-session';

type ComposerProps = ComponentProps<typeof Composer>;

interface BottomStackProps extends Omit<ComposerProps, 'ref' | 'queued' | 'onHeightChange' | 'model' | 'filesClient'> {
  /** Lets the host give the composer the focus. */
  composerRef?: RefObject<ComposerHandle | null>;
  session: ShownSession;
  draft: ComposerDraft;
  error?: ChatErrorInfo;
  /** Several people write in the chat. */
  shared?: boolean;
  /** Takes the composer's place. */
  gate?: Gate;
}

/** What stands at the bottom edge, over the end of the conversation. */
export function BottomStack({ composerRef, session, error, shared, gate, disabled, ...composer }: BottomStackProps) {
  const { queue, senders } = session;
  const own = useRef<ComposerHandle>(null);
  const ref = composerRef ?? own;
  const [height, setHeight] = useState(0);
  const isCovered = gate !== undefined;
  const edit = useQueueEdit({ ...composer, queue, composer: ref, isCovered });
  return (
    <View pointerEvents="box-none">
      {!gate && <ComposerBackdrop height={height} />}
      {error && <ErrorPanel error={error} onRetry={session.retry} />}
      {queue && (
        <QueuePanel
          items={queue.items}
          paused={queue.paused}
          steerEnabled={queue.steerEnabled}
          shared={shared}
          senders={senders}
          onRemove={(id) => {
            void queue.remove(id);
            // Otherwise a blank would send the next message into the reply.
            ref.current?.typeOn();
          }}
          onEdit={isCovered ? undefined : (item) => void edit(item)}
          onSteer={queue.steer}
          onResume={() => void queue.resume()}
        />
      )}
      <GatePresentation gate={gate}>
        <Composer
          {...composer}
          ref={ref}
          model={session.model}
          filesClient={session.files}
          disabled={disabled || isCovered}
          queued={queue?.count}
          onHeightChange={setHeight}
        />
      </GatePresentation>
    </View>
  );
}
