import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, View } from 'react-native';
import Animated, { LayoutAnimationConfig } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { usePastedFiles } from '@/device/files/pasted-files';
import { beginAtEnd, beginBehind, beginIn, takesTyping } from '@/device/focus-return';
import { focusArea } from '@/device/keyboard/focus-area';
import { growsWithText } from '@/device/keyboard/growing-input';
import { keepsFocus } from '@/device/keyboard/keeps-focus';
import { hasKeys } from '@/device/keyboard/keyboard';
import { selectRange } from '@/device/keyboard/select-range';
import { useNetworkStore } from '@/shell/network/network-store';
import { CardSwitch } from '@/ui/card-switch';
import { FadingView } from '@/ui/fading-view';
import { fontSize, radius, spacing, type ThemeColors, useTheme } from '@/ui/theme';
import { withAlpha } from '@/ui/with-alpha';

import { attachAgain, attachFiles, type FileChip } from './attachments/attach-files';
import { ChipShelf } from './chip-shelf';
import { ComposerFrame, ComposerHeader } from './composer-frame';
import { type AddMenuHost, ComposerSheets, type OpenSheet } from './composer-sheets';
import { describeContent, removeChip, replaceDraft, typeText, untouchedLink } from './drafts/composer-draft';
import { type OnSend, sendDraft } from './drafts/send-draft';
import { messageOf } from './drafts/sent-message';
import { type DraftHost, useComposerDraft } from './drafts/use-composer-draft';
import { mentionTriggerIndex } from './marker/mention-trigger';
import { ModelChip } from './model/model-chip';
import { ModelNotice } from './model/model-notice';
import type { ModelChoice } from './model/use-model-choice';
import { SendButton } from './send-button';
import { ToolButton } from './tool-button';
import { useComposerVoice } from './voice/composer-voice';

export interface ComposerHandle {
  /** Gives outside callers the message that the draft would send now. */
  getText: () => string;
  /** Puts a message in place of the draft; files that are still uploading stay. */
  setText: (message: string) => void;
  focus: () => void;
}

interface ComposerProps extends DraftHost, AddMenuHost {
  ref?: Ref<ComposerHandle>;
  /** A reply is running. */
  busy: boolean;
  disabled?: boolean;
  placeholder?: string;
  /** The placeholder while the field can be held to talk. */
  holdPlaceholder?: string;
  onSend: OnSend;
  onStop: () => void;
  /** Takes the focus as soon as something can be typed, unless that would open a keyboard or another field is in use. */
  autoFocus?: boolean;
  /** The base that the message is about. Without it, nothing can be added and no model chosen. */
  baseId?: string;
  /** Leaves out the margins around the box. */
  inline?: boolean;
  /** Shown above the chips, within the box. */
  header?: ReactNode;
  surface?: 'solid' | 'card' | 'glass';
  /** Shows one line only while the composer is empty and not in use. */
  compact?: boolean;
  onFocusChange?: (focused: boolean) => void;
  onHeightChange?: (height: number) => void;
  model?: ModelChoice;
  /** The number of messages in the chat's queue. */
  queued?: number;
}

export function Composer({
  ref,
  busy,
  disabled = false,
  placeholder,
  holdPlaceholder,
  onSend,
  onStop,
  autoFocus,
  baseId,
  inline = false,
  header,
  surface = 'solid',
  compact = false,
  onFocusChange,
  onHeightChange,
  model,
  queued = 0,
  principal,
  filesClient,
  onOpenPath,
  onClear,
  ...host
}: ComposerProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const draft = useComposerDraft(host);
  const { text, tokens, moveCaret, offered } = useStore(draft);
  const input = useRef<TextInput>(null);
  // After a message was sent, the field may still report its old text. Changes are ignored until the field is focused again.
  const suspended = useRef(false);
  const caret = useRef<{ start: number; end: number }>(undefined);
  const [focused, setFocused] = useState(false);
  const [sheet, setSheet] = useState<OpenSheet>();

  const { hasContent } = describeContent({ text, tokens });
  const collapsed = compact && !focused && !hasContent;
  const choice = baseId ? model : undefined;
  const hint = placeholder ?? t('chat.composer.placeholder');

  const focus = (selected = 0) => {
    // A field that has kept the focus sends no focus event.
    suspended.current = false;
    input.current?.focus();
    if (!selected || !input.current) return;
    const { length } = draft.getState().text;
    selectRange(input.current, length - selected, length);
  };

  useLayoutEffect(() => beginAtEnd(input.current), []);
  useEffect(() => {
    // The field could not take the focus while it was disabled.
    if (autoFocus && !disabled) beginIn(input.current);
  }, [autoFocus, disabled]);

  // A new text moves the caret to its end. Whoever was typing when a message came or left beside that goes on where they were.
  useLayoutEffect(() => {
    if (!moveCaret || !caret.current || !input.current) return;
    selectRange(input.current, moveCaret(caret.current.start), moveCaret(caret.current.end));
  }, [moveCaret]);

  // What a stranger may have written is in sight, however long the text below it is. The caret stays once the user writes in it.
  useEffect(() => {
    const link = untouchedLink(draft.getState());
    if (link && input.current) beginBehind(input.current, link.text.length);
  }, [draft, offered]);

  const noteFocus = (now: boolean) => {
    setFocused(now);
    onFocusChange?.(now);
  };
  const area = focusArea(() => noteFocus(false));

  const voice = useComposerVoice({
    offered: baseId !== undefined,
    disabled,
    focused,
    label: hint,
    holdPlaceholder,
    draft,
    text,
    focusInput: focus,
  });

  const changeText = (next: string) => {
    if (suspended.current) return;
    const { text: before } = draft.getState();
    typeText(draft, next);
    if (!baseId) return;
    const typedAt = mentionTriggerIndex(before, next);
    if (typedAt !== undefined) setSheet({ name: 'mention', typedAt });
  };

  usePastedFiles(input, (files) => baseId && attachFiles(draft, files, baseId));

  useImperativeHandle(ref, () => ({
    getText: () => messageOf(draft.getState()),
    setText: (message) => {
      replaceDraft(draft, message);
      focus();
    },
    focus: () => {
      // The user has asked for the words that the host has put there, and goes on at their end.
      caret.current = undefined;
      focus();
    },
  }));

  const submit = async () => {
    // Reads the draft itself, because a second press may come before the first one has been drawn.
    if (disabled || !describeContent(draft.getState()).canSend) return;
    const { offline, showSendNotice } = useNetworkStore.getState();
    if (offline) {
      showSendNotice(t('network.sendUnavailable'));
      if (hasKeys()) focus();
      return;
    }
    model?.acknowledgeNotice();

    const sending = sendDraft(draft, onSend);
    if (hasKeys()) focus();
    else {
      suspended.current = true;
      input.current?.blur();
    }
    if (await sending) focus();
  };

  const stop = () => {
    onStop();
    // The button disappears with the reply, and the focus would be lost with it.
    if (hasKeys()) focus();
  };

  const uploadAgain = (chip: FileChip) => {
    if (baseId) attachAgain(draft, chip, baseId);
    // The chip is no button now, and the focus would go on to the one that removes it.
    if (hasKeys()) focus();
  };

  const addButton = baseId && (
    <ToolButton
      icon="plus"
      label={t('composer.addTitle')}
      disabled={disabled}
      onPress={() => setSheet({ name: 'add' })}
    />
  );
  const endButtons = (
    <>
      {voice.button}
      <SendButton draft={draft} busy={busy} disabled={disabled} onSend={submit} onStop={stop} />
    </>
  );
  const isOneLine = collapsed && !voice.takeRow;

  return (
    <ComposerFrame inline={inline} onHeightChange={onHeightChange}>
      {choice && (
        <ModelNotice
          choice={choice}
          onChange={() => {
            choice.acknowledgeNotice();
            setSheet({ name: 'model' });
          }}
        />
      )}
      <LayoutAnimationConfig skipEntering>
        <Animated.View
          {...area.around}
          style={[
            styles.box,
            looksIn(colors)[surface],
            focused && { borderColor: colors.borderStrong },
            voice.boxStyle,
          ]}
        >
          <ComposerHeader>{header}</ComposerHeader>
          <ChipShelf
            tokens={tokens}
            onRemove={(key) => removeChip(draft, key)}
            onUpload={baseId && !disabled ? uploadAgain : undefined}
          />
          <View style={styles.line}>
            {isOneLine && addButton && <FadingView>{addButton}</FadingView>}
            {collapsed && voice.takeRow && <FadingView style={styles.field}>{voice.takeRow}</FadingView>}
            <View style={collapsed && voice.takeRow ? styles.hidden : styles.field}>
              <TextInput
                ref={input}
                multiline
                value={text}
                onChangeText={changeText}
                onSelectionChange={({ nativeEvent }) => (caret.current = nativeEvent.selection)}
                onFocus={() => {
                  suspended.current = false;
                  noteFocus(true);
                }}
                {...area.field}
                {...takesTyping}
                editable={!disabled}
                aria-label={hint}
                placeholder={voice.placeholder || hint}
                placeholderTextColor={colors.muted}
                selectionColor={colors.accent}
                style={[styles.input, growsWithText, compact && styles.oneLine, { color: colors.text }]}
              />
              {voice.surface}
            </View>
            {isOneLine && <FadingView style={styles.end}>{endButtons}</FadingView>}
          </View>
          {!collapsed && (
            // A compact composer folds when its field loses the focus, and the button would be gone before the press reached
            // it.
            <FadingView {...(compact && keepsFocus)}>
              <CardSwitch id={voice.takeRow ? 'take' : 'tools'} style={styles.toolbar}>
                {voice.takeRow || (
                  <>
                    {addButton}
                    <View style={styles.space} />
                    {choice && <ModelChip choice={choice} onPress={() => setSheet({ name: 'model' })} />}
                    {endButtons}
                  </>
                )}
              </CardSwitch>
            </FadingView>
          )}
        </Animated.View>
      </LayoutAnimationConfig>
      {voice.layer}
      {baseId && (
        <ComposerSheets
          baseId={baseId}
          draft={draft}
          sheet={sheet}
          onSheet={setSheet}
          focusInput={focus}
          busy={busy || queued > 0}
          principal={principal}
          filesClient={filesClient}
          onOpenPath={onOpenPath}
          onClear={onClear}
          model={model}
        />
      )}
    </ComposerFrame>
  );
}

const looksIn = (colors: ThemeColors) => ({
  solid: { backgroundColor: colors.surface, borderColor: colors.border },
  card: { backgroundColor: colors.card, borderColor: colors.border },
  glass: { backgroundColor: withAlpha(colors.background, 0.94), borderColor: colors.borderStrong },
});

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.xl + 4,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  field: { flex: 1 },
  hidden: { display: 'none' },
  end: { flexDirection: 'row', gap: spacing.sm },
  input: {
    minHeight: 28,
    maxHeight: 132,
    paddingHorizontal: spacing.xs,
    paddingVertical: 3,
    // The box around the field shows the focus, so the browser's own outline is left out.
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlignVertical: 'top',
    fontSize: fontSize.bodyLg,
    lineHeight: 22,
  },
  oneLine: { minHeight: 32, paddingVertical: 5 },
  toolbar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.xs,
  },
  space: { flexGrow: 1 },
});
