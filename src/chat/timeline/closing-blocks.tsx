import { View } from 'react-native';
import Animated, { LayoutAnimationConfig } from 'react-native-reanimated';

import { fadeIn } from '@/ui/motion';
import { spacing } from '@/ui/theme';

import { AssistantHeader } from '../rows/assistant-header';
import { ConversationInputBubble } from '../rows/conversation-input-bubble';
import { RecoveryRow } from '../rows/recovery-row';
import type { ChatRecovery, ChatSessionQueue } from '../session/session-state';
import { StageRow } from '../tools/stage-row';

interface ClosingBlocksProps {
  /** The prompt waits for the first piece of its reply. */
  awaiting: boolean;
  /** Messages that were sent into the running reply, and that the reply does not show yet. */
  steers?: ChatSessionQueue['pendingSteers'];
  /** The reply is being taken up again. */
  recovery?: ChatRecovery;
  assistantName?: string;
  startedAt?: number;
}

/** What stands under the last turn: how its reply goes on. */
export function ClosingBlocks({ awaiting, steers = [], recovery, assistantName, startedAt }: ClosingBlocksProps) {
  return (
    // The chat of a first message takes the place of the page where it was said, with the same blocks: they don't come in anew.
    <LayoutAnimationConfig skipEntering>
      {steers.length > 0 && (
        <View>
          {steers.map(({ id, text }) => (
            <ConversationInputBubble key={id} text={text} pending />
          ))}
        </View>
      )}
      {(awaiting || recovery) && (
        <View style={{ gap: spacing.md }}>
          {awaiting && (
            <Animated.View entering={fadeIn} style={{ gap: spacing.sm }}>
              <AssistantHeader name={assistantName} loading startedAt={startedAt} />
              {/* The row does not fade out: the reply begins in the same place, and would be written over the fading text. */}
              <StageRow stage="initializing" exiting={undefined} />
            </Animated.View>
          )}
          {recovery && <RecoveryRow recovery={recovery} />}
        </View>
      )}
    </LayoutAnimationConfig>
  );
}
