import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import type { AskAnswer } from '@/chat-core/gates/ask-answer';
import type { AskQuestion } from '@/chat-core/gates/ask-question';
import { growsWithText } from '@/device/keyboard/growing-input';
import { Icon } from '@/ui/icons/icon';
import { Portions } from '@/ui/portions';
import { TextField } from '@/ui/text-field';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { OptionMark } from './option-mark';
import { QuestionOption } from './question-option';

const MAX_DRAWN = 100;

interface QuestionPageProps {
  question: AskQuestion;
  answer: AskAnswer;
  /** Only the page in view can be answered. */
  current: boolean;
  disabled: boolean;
  /** The user answers in words of their own. */
  otherOpen: boolean;
  onChoose: (label: string) => void;
  onToggleOther: () => void;
  onType: (text: string) => void;
  /** Whether the field takes the focus once it is there. */
  takeFocus: () => boolean;
}

export function QuestionPage({
  question,
  answer,
  current,
  disabled,
  otherOpen,
  onChoose,
  onToggleOther,
  onType,
  takeFocus,
}: QuestionPageProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const field = useRef<TextInput>(null);
  const { multiSelect = false, options } = question;
  const role = multiSelect ? 'checkbox' : 'radio';
  const inactive = disabled || !current;
  const isTicked = (label: string) =>
    Array.isArray(answer.selected) ? answer.selected.includes(label) : answer.selected === label;

  return (
    <View style={styles.page}>
      <Text role="heading" style={[styles.question, { color: colors.text }]}>
        {question.question}
      </Text>
      <View role={multiSelect ? 'group' : 'radiogroup'} aria-label={question.question} style={styles.options}>
        <Portions items={options} size={MAX_DRAWN}>
          {(shown) =>
            shown.map(({ label }, index) => (
              <QuestionOption
                key={index}
                role={role}
                aria-checked={isTicked(label)}
                selected={isTicked(label)}
                disabled={inactive}
                onPress={() => onChoose(label)}
              >
                <OptionMark ticked={isTicked(label)} multiple={multiSelect} />
                <Text style={[styles.label, { color: colors.text }]}>{label}</Text>
              </QuestionOption>
            ))
          }
        </Portions>
        <QuestionOption
          role={role}
          aria-checked={otherOpen}
          selected={otherOpen}
          disabled={inactive}
          onPress={onToggleOther}
        >
          <Icon name="pencil" size={18} color={colors.muted} />
          <Text style={[styles.label, { color: colors.text }]}>{t('chat.ask.other')}</Text>
        </QuestionOption>
      </View>
      {otherOpen && (
        <TextField
          ref={field}
          aria-label={t('chat.ask.otherPlaceholder')}
          placeholder={t('chat.ask.otherPlaceholder')}
          multiline
          value={answer.custom ?? ''}
          onChangeText={onType}
          editable={!inactive}
          onLayout={() => current && takeFocus() && field.current?.focus()}
          style={[styles.field, growsWithText]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md },
  question: { fontSize: fontSize.body, lineHeight: 24, fontWeight: '600' },
  options: { gap: spacing.sm },
  label: { flex: 1, minWidth: 0, fontSize: fontSize.body, lineHeight: 22 },
  field: { minHeight: 60 },
});
