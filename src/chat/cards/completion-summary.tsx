import type { TFunction } from 'i18next';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import { type ComponentType, use, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { MessageFeedback } from '@/chat-core/messages/assistant-meta';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { type MessageActions, useMessageActions } from '@/chat-core/messages/use-message-actions';
import { chosen } from '@/device/chosen';
import { playHaptic } from '@/device/haptics';
import { boxLook, PlainText, PlainView, textLook } from '@/device/views/plain';
import { Pressable } from '@/device/views/pressable';
import { FormButtons } from '@/ui/form-buttons';
import { Icon } from '@/ui/icons/icon';
import type { LineIconProps } from '@/ui/icons/line-icon';
import { looksOf } from '@/ui/looks-of';
import { DetailsMenu } from '@/ui/menus/details-menu';
import { Sheet } from '@/ui/sheets/sheet';
import { TextField } from '@/ui/text-field';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { formatDuration } from './format-duration';
import { AppearingView } from '../rows/appearing-view';
import { RowDetailContext } from '../rows/row-detail';

const useLooks = looksOf(({ border, muted, text }) => ({
  thumbs: boxLook({ flexDirection: 'row', gap: spacing.xs }),
  divider: boxLook({ width: StyleSheet.hairlineWidth, height: 14, backgroundColor: border }),
  duration: textLook({ color: muted, fontSize: fontSize.caption, fontVariant: ['tabular-nums'] }),
  muted,
  text,
}));

type Looks = ReturnType<typeof useLooks>;

interface CompletionSummaryProps {
  message: ChatUIMessage;
  /** Resolves to false when the feedback was not saved. */
  onFeedback?: (messageId: string, feedback: MessageFeedback, comment?: string) => Promise<boolean>;
}

/** The line under a finished reply: what the user thinks of it, how long it took and what it cost. */
export function CompletionSummary({ message, onFeedback }: CompletionSummaryProps) {
  const { t } = useTranslation();
  const looks = useLooks();
  const actions = useMessageActions({
    message,
    submitFeedback: onFeedback && ((feedback, comment) => onFeedback(message.id, feedback, comment)),
  });
  const { canFeedback, details } = actions;
  const { seconds, hasDetails } = details;
  const isShown = use(RowDetailContext);
  if (!canFeedback && seconds === undefined && !hasDetails) return null;
  const content = isShown && (
    <>
      {canFeedback && <Thumbs {...actions} t={t} looks={looks} />}
      {seconds !== undefined && (
        <>
          {canFeedback && <PlainView {...looks.divider} />}
          <Icon name="clock" size={20} color={looks.muted} />
          <PlainText {...looks.duration}>{formatDuration(seconds)}</PlainText>
        </>
      )}
      {hasDetails && <Details {...details} t={t} />}
    </>
  );
  return <AppearingView style={styles.row}>{content}</AppearingView>;
}

/** Texts are looked up once for the whole line. */
interface WithTexts {
  t: TFunction;
}

function Thumbs({
  t,
  looks,
  isThumbsUp,
  isThumbsDown,
  submitting,
  toggleThumbsUp,
  thumbsDown,
  comment,
}: MessageActions & WithTexts & { looks: Looks }) {
  const [hasCommented, setHasCommented] = useState(comment.open);
  if (comment.open && !hasCommented) setHasCommented(true);
  const thumb = (glyph: ComponentType<LineIconProps>, label: string, selected: boolean, onPress: () => void) => (
    <Thumb
      glyph={glyph}
      label={label}
      selected={selected}
      disabled={submitting}
      color={selected ? looks.text : looks.muted}
      onPress={onPress}
    />
  );
  return (
    <PlainView {...looks.thumbs}>
      {thumb(ThumbsUp, t('chat.meta.thumbsUp'), isThumbsUp, toggleThumbsUp)}
      {thumb(ThumbsDown, t('chat.meta.thumbsDown'), isThumbsDown, thumbsDown)}
      {/* The sheet has to stay while it closes. Only a reply whose comment sheet was opened has one. */}
      {hasCommented && <CommentSheet {...comment} />}
    </PlainView>
  );
}

interface ThumbProps {
  glyph: ComponentType<LineIconProps>;
  label: string;
  selected: boolean;
  disabled: boolean;
  color: string;
  onPress: () => void;
}

function Thumb({ glyph: Glyph, label, selected, disabled, color, onPress }: ThumbProps) {
  const press = () => {
    playHaptic('light');
    onPress();
  };
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...chosen(selected)}
      disabled={disabled}
      hitSlop={spacing.sm}
      onPress={press}
      style={styles.button}
    >
      <Glyph size={20} color={color} fill={selected ? color : undefined} />
    </Pressable>
  );
}

function CommentSheet({ open, value, setValue, cancel, submit }: MessageActions['comment']) {
  const { t } = useTranslation();
  return (
    <Sheet visible={open} onClose={cancel} title={t('chat.meta.commentTitle')}>
      <View style={styles.comment}>
        <TextField
          multiline
          autoFocus
          aria-label={t('chat.meta.commentTitle')}
          placeholder={t('chat.meta.commentPlaceholder')}
          maxLength={2000}
          value={value}
          onChangeText={setValue}
          style={styles.field}
        />
        <FormButtons action={t('common.submit')} onCancel={cancel} onSubmit={submit} />
      </View>
    </Sheet>
  );
}

function Details({ t, model, credit = 0 }: MessageActions['details'] & WithTexts) {
  const { colors } = useTheme();
  const items = [
    ...(model ? [{ id: 'model', title: t('chat.meta.model'), subtitle: model }] : []),
    ...(credit > 0 ? [{ id: 'credits', title: t('chat.meta.credits'), subtitle: credit.toFixed(2) }] : []),
  ];
  return (
    <View style={styles.details}>
      <DetailsMenu items={items} accessibilityLabel={t('chat.meta.details')} hitSlop={spacing.sm} style={styles.button}>
        <Icon name="ellipsis" size={20} color={colors.muted} />
      </DetailsMenu>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 32 },
  button: { width: 32, height: 32, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  details: { marginLeft: 'auto' },
  comment: { gap: spacing.md, paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  field: { minHeight: 96 },
});
