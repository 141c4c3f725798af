import { type ComponentProps, useRef, useState } from 'react';
import { View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { Composer, type ComposerHandle } from '@/composer/composer';
import type { ComposerDraft } from '@/composer/drafts/composer-draft';

import { ComposerBackdrop } from './composer-backdrop';
import { ErrorPanel } from './error-panel';
import { type Gate, GatePresentation } from './gate-presentation';
import type { Senders } from './message-sender';
import { QueuePanel } from './queue-panel';
import { useQueueEdit } from './use-queue-edit';
import type { ChatSessionQueue } from '../session/session-state';

interface BottomStackProps extends Omit<ComponentProps<typeof Composer>, 'ref' | 'queued' | 'onHeightChange'> {
  draft: ComposerDraft;
  error?: ChatErrorInfo;
  onRetry?: () => void;
  queue?: ChatSessionQueue;
  /** Several people write in the chat. */
  shared?: boolean;
  senders?: Senders;
  /** Takes the composer's place. */
  gate?: Gate;
}

/** What stands at the bottom edge, over the end of the conversation. */
export function BottomStack({ error, onRetry, queue, shared, senders, gate, disabled, ...composer }: BottomStackProps) {
  const ref = useRef<ComposerHandle>(null);
  const [height, setHeight] = useState(0);
  const edit = useQueueEdit({ ...composer, queue, composer: ref });
  return (
    <View style={{ pointerEvents: 'box-none' }}>
      {!gate && <ComposerBackdrop height={height} />}
      {error && <ErrorPanel error={error} onRetry={onRetry} />}
      {queue && (
        <QueuePanel
          items={queue.items}
          paused={queue.paused}
          steerEnabled={queue.steerEnabled}
          shared={shared}
          senders={senders}
          onRemove={(id) => void queue.remove(id)}
          onEdit={(item) => void edit(item)}
          onSteer={queue.steer}
          onResume={() => void queue.resume()}
        />
      )}
      <GatePresentation gate={gate}>
        <Composer
          {...composer}
          ref={ref}
          disabled={disabled || gate !== undefined}
          queued={queue?.count}
          onHeightChange={setHeight}
        />
      </GatePresentation>
    </View>
  );
}
