import type { TFunction } from 'i18next';
import Image from 'lucide-react-native/icons/image';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IMediaTaskVo } from '@/api/ai-generation/media-task';
import { describeGenerateImageCall } from '@/chat-core/media/generate-image-call';
import type { MediaCard } from '@/chat-core/media/media-card';
import type { MediaPhrase } from '@/chat-core/media/media-phrase';
import type { ToolRowInfo } from '@/chat-core/timeline/tool-row';
import { useToolRowState } from '@/chat-core/tool-rows/use-tool-row-state';
import { Collapsible } from '@/ui/collapsible';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { ToolRowHeader } from './tool-row-header';
import { ToolStatusMark } from './tool-status-mark';

interface GenerateImageRowProps {
  tool: ToolRowInfo;
  task?: IMediaTaskVo;
  streaming: boolean;
}

/** A call that generates images. It opens by itself to say what went wrong. */
export function GenerateImageRow({ tool, task, streaming }: GenerateImageRowProps) {
  const { t } = useTranslation();
  const call = describeGenerateImageCall({ part: tool.part, task, isStreaming: streaming });
  const isFine = call.status === 'running' || call.status === 'success';
  const { open, toggle } = useToolRowState(tool.status, !isFine);
  return (
    <View>
      <ToolRowHeader
        icon={Image}
        status={<ToolStatusMark status={call.status} />}
        {...(call.card && { open, onPress: toggle })}
      >
        {call.title ?? t('chat.media.generateImages')}
      </ToolRowHeader>
      <Collapsible open={open && call.card !== undefined}>
        {call.card && <Card card={call.card} />}
        {call.reasons.map(({ key, name, phrase }) => (
          <Reason key={key} name={name} phrase={phrase} />
        ))}
      </Collapsible>
    </View>
  );
}

/** The server may name a text that this version lacks. */
function phraseText(phrase: MediaPhrase, t: TFunction): string {
  const { i18nKey, context } =
    'key' in phrase ? { i18nKey: `chat.media.${phrase.key}`, context: phrase.params } : phrase.localization;
  return t([i18nKey, 'chat.media.errorGeneration'] as never, { ...context });
}

function Card({ card: { head, sub, prompt } }: { card: MediaCard }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { borderColor: colors.border, backgroundColor: colors.background }]}>
      <View style={[styles.tile, { backgroundColor: colors.surfaceRaised }]}>
        <Sparkles size={16} color={colors.muted} />
      </View>
      <View style={{ flex: 1 }}>
        <Text numberOfLines={1} style={[styles.head, { color: colors.text }]}>
          {phraseText(head, t)}
        </Text>
        <Text numberOfLines={1} style={[styles.small, { color: colors.muted }]}>
          {prompt ?? (sub && phraseText(sub, t))}
        </Text>
      </View>
    </View>
  );
}

function Reason({ name, phrase }: { name?: string; phrase: MediaPhrase }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const reason = phraseText(phrase, t);
  return (
    <Text numberOfLines={2} style={[styles.small, styles.reason, { color: colors.muted }]}>
      {name ? t('chat.media.errorItem', { name, reason }) : reason}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    marginLeft: spacing.sm,
    marginVertical: spacing.xs,
    padding: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  tile: { width: 30, height: 30, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  head: { fontSize: fontSize.caption, fontWeight: '600' },
  small: { fontSize: 11, lineHeight: 15 },
  reason: { marginLeft: spacing.sm + spacing.sm, marginBottom: spacing.xs },
});
