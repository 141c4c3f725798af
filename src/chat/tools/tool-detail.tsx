import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { AskOutcome } from '@/chat-core/gates/ask-outcome';
import { formatDurationSec } from '@/chat-core/messages/display-text';
import type { ToolBody } from '@/chat-core/tool-rows/tool-body';
import { MarkdownText } from '@/content/markdown/markdown-text';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { TerminalBlock } from './terminal-block';

type BodyOf<Kind extends ToolBody['kind']> = Extract<ToolBody, { kind: Kind }>;

/** What a row shows when it is open. */
export function ToolDetail({ body, isAborted, running }: { body: ToolBody; isAborted: boolean; running: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (body.kind === 'none') return null;
  return (
    <View style={[styles.box, { borderColor: colors.border, backgroundColor: colors.background }]}>
      {body.kind === 'shell' && (
        <TerminalBlock command={body.command} output={isAborted ? t('chat.tools.failed') : body.output} />
      )}
      {body.kind === 'io' && <InputAndOutput {...body} />}
      {body.kind === 'ask' && <Answers {...body} waiting={running} />}
      {body.kind === 'skill' && <Skill {...body} />}
    </View>
  );
}

function InputAndOutput({ input, output, error }: BodyOf<'io'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.content}>
      {input && <Section label={t('chat.tools.input')} text={input} />}
      {error !== undefined && (
        <Section label={t('chat.tools.error')} text={error || t('chat.tools.failed')} color={colors.danger} />
      )}
      {output && <Section label={t('chat.tools.output')} text={output} />}
    </View>
  );
}

function Section({ label, text, color }: { label: string; text: string; color?: string }) {
  const { colors } = useTheme();
  return (
    <View style={{ gap: spacing.xs }}>
      <Text style={[styles.label, { color: colors.muted }]}>{label}</Text>
      <Text selectable style={[styles.code, { color: color ?? colors.textSecondary }]}>
        {text}
      </Text>
    </View>
  );
}

function Answers({ questions, outcomes, waiting }: BodyOf<'ask'> & { waiting: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={styles.content}>
      {questions.map(({ question }, index) => (
        <View key={index} style={{ gap: spacing.xxs }}>
          <Text numberOfLines={2} style={[styles.question, { color: colors.textSecondary }]}>
            {question}
          </Text>
          <Outcome outcome={outcomes[index]} waiting={waiting} />
        </View>
      ))}
    </View>
  );
}

function Outcome({ outcome = { kind: 'pending' }, waiting }: { outcome?: AskOutcome; waiting: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (outcome.kind === 'answered') {
    return (
      <Text numberOfLines={2} style={[styles.answer, { color: colors.text }]}>
        {outcome.text}
      </Text>
    );
  }
  const limit = outcome.kind === 'timedOut' && outcome.timeoutMs;
  // A call that was refused or stopped has no result, and nobody waits for one.
  const kind = outcome.kind === 'pending' && !waiting ? 'cancelled' : outcome.kind;
  return (
    <Text numberOfLines={2} style={[styles.answer, styles.noAnswer, { color: colors.muted }]}>
      {limit
        ? t('chat.ask.timedOutAfter', { duration: formatDurationSec(Math.round(limit / 1000)) })
        : t(`chat.ask.${kind}`)}
    </Text>
  );
}

function Skill({ name, description, content }: BodyOf<'skill'>) {
  const { colors } = useTheme();
  return (
    <View style={styles.content}>
      <View>
        <Text style={[styles.skill, { color: colors.text }]}>{name}</Text>
        {description && (
          <Text numberOfLines={1} style={{ color: colors.muted, fontSize: fontSize.caption }}>
            {description}
          </Text>
        )}
      </View>
      <View style={{ height: StyleSheet.hairlineWidth, backgroundColor: colors.border }} />
      <MarkdownText muted>{content}</MarkdownText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginLeft: spacing.sm,
    marginVertical: spacing.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  content: { gap: spacing.md, padding: spacing.md },
  label: { fontSize: 11, fontWeight: '600', letterSpacing: 0.4, textTransform: 'uppercase' },
  code: { fontFamily: 'monospace', fontSize: 12, lineHeight: 17 },
  question: { fontSize: fontSize.caption, fontWeight: '500' },
  answer: { fontSize: fontSize.caption },
  noAnswer: { fontStyle: 'italic' },
  skill: { fontSize: fontSize.small, fontWeight: '600' },
});
