import { type ComponentProps, createContext, use, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { MessageStage } from '@/chat-core/messages/message-stage';
import { CardSwitch } from '@/ui/card-switch';
import { FadingView } from '@/ui/fading-view';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { SpokenText } from '@/ui/spoken-text';
import { useTheme } from '@/ui/theme';
import { useFontScale } from '@/ui/use-large-text';

import { ShimmerText } from './shimmer-text';

const MARK = 14;
const GAP = 6;
const STAGE_HEIGHT = 32;
const THOUGHT_HEIGHT = 16;

/** The other stages show a spinner. */
const ICONS: Partial<Record<MessageStage, IconName>> = {
  thinking: 'lightbulb',
  working: 'hammer',
  committing: 'commit',
};

const lastLine = (text: string) =>
  text
    .split('\n')
    .findLast((line) => line.trim())
    ?.trim();

/** The text without its last line, which is still being written. */
const writtenLines = (text: string) => text.slice(0, text.lastIndexOf('\n') + 1);

/** True while the agent waits for the user. The chat says so elsewhere, and shows no stage then. */
export const ReplyRestsContext = createContext(false);

/** What the agent is at, and the last line of its thoughts. */
export function StageRow(props: StageRowProps) {
  return !use(ReplyRestsContext) && <Stage {...props} />;
}

interface StageRowProps {
  stage: MessageStage;
  reasoning?: string;
  /** It fades unless it is told to leave in another way. */
  exiting?: ComponentProps<typeof FadingView>['exiting'];
}

function Stage({ stage, reasoning = '', ...leaving }: StageRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const icon = ICONS[stage];
  const label = t(`chat.stage.${stage}`);
  const thought = lastLine(reasoning);
  return (
    <FadingView {...leaving}>
      <View aria-hidden>
        <CardSwitch id={stage} direction="fade">
          <View style={styles.stage}>
            {icon ? (
              <Icon name={icon} size={MARK} color={colors.muted} />
            ) : (
              <LoadingIndicator size={MARK} color={colors.muted} />
            )}
            <ShimmerText>{label}</ShimmerText>
          </View>
        </CardSwitch>
        {thought && <Thought line={thought} />}
      </View>
      <SpokenText style={styles.spokenStage}>{label}</SpokenText>
      <SpokenText style={styles.spokenThought}>
        {lastLine(stage === 'thinking' ? writtenLines(reasoning) : reasoning)}
      </SpokenText>
    </FadingView>
  );
}

/** Each new line slides in; one that is still being written grows where it stands. */
function Thought({ line }: { line: string }) {
  const { colors } = useTheme();
  const fontScale = useFontScale();
  const [shown, setShown] = useState({ line, count: 0 });
  if (line !== shown.line) setShown({ line, count: shown.count + (line.startsWith(shown.line) ? 0 : 1) });
  return (
    <View style={[styles.thought, { height: THOUGHT_HEIGHT * fontScale }]}>
      <CardSwitch id={String(shown.count)} direction="up">
        <Text numberOfLines={1} style={[styles.thoughtText, { color: colors.muted }]}>
          {line}
        </Text>
      </CardSwitch>
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { flexDirection: 'row', alignItems: 'center', gap: GAP, minHeight: STAGE_HEIGHT },
  spokenStage: { top: 0, width: '100%', height: STAGE_HEIGHT },
  spokenThought: { top: STAGE_HEIGHT, width: '100%', height: THOUGHT_HEIGHT },
  // Begins under the label.
  thought: { paddingLeft: MARK + GAP, overflow: 'hidden' },
  thoughtText: { fontSize: 11, lineHeight: THOUGHT_HEIGHT, opacity: 0.75 },
});
