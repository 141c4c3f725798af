import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { isSteerableParts, type QueuedItem } from '@/chat-core/queue/queued-item';
import { chipLabel } from '@/composer/marker/marker-chip';
import { tokenizeMarkers } from '@/composer/marker/tokenize-markers';
import { plainName } from '@/content/files/plain-name';
import { Pressable } from '@/device/views/pressable';
import { Avatar } from '@/ui/avatar';
import { FadingView } from '@/ui/fading-view';
import { Icon } from '@/ui/icons/icon';
import { IconButton } from '@/ui/icons/icon-button';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { layoutSpring } from '@/ui/motion';
import { fontSize, useTheme } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';

import type { Sender } from './message-sender';

interface QueueRowProps {
  item: QueuedItem;
  ordinal: number;
  sender?: Sender;
  steerEnabled: boolean;
  /** The item that is on its way into the running reply. */
  steering?: string;
  onSteer: (id: string) => void;
  onRemove: (id: string) => void;
  /** Nothing while the composer can't take the message. */
  onEdit?: (item: QueuedItem) => void;
}

/** A finger finds the icon also where no word stands beside it. */
const ICON_SLOP = { top: 8, bottom: 8, left: 18, right: 6 };

/** The message in one line, with its chips by their names. */
const plainText = (text: string) => plainName(tokenizeMarkers(text).map(chipLabel).join(''));

export function QueueRow({ item, ordinal, sender, steerEnabled, steering, onSteer, onRemove, onEdit }: QueueRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isLarge = useLargeText();
  const { id, parts, sending } = item;
  const steerInactive = sending || steering !== undefined;
  const button = { size: 13, hitSlop: 0, color: colors.muted, disabled: sending, style: styles.button };
  return (
    <FadingView layout={layoutSpring}>
      <View style={[styles.row, sending && { opacity: 0.5 }]}>
        <View style={[styles.ordinal, { backgroundColor: colors.surfaceRaised }]}>
          <Text style={[styles.digits, { color: colors.muted }]}>{ordinal}</Text>
        </View>
        {sender && <Avatar name={sender.name} uri={sender.avatar} size={16} />}
        <Text numberOfLines={isLarge ? 2 : 1} style={[styles.text, { color: colors.text }]}>
          {plainText(item.text)}
        </Text>
        {steerEnabled && isSteerableParts(parts) && (
          <Pressable
            role="button"
            aria-label={t('chat.queue.steerNow')}
            disabled={steerInactive}
            hitSlop={isLarge ? ICON_SLOP : undefined}
            onPress={() => onSteer(id)}
            style={[styles.steer, steerInactive && steering !== id && { opacity: 0.4 }]}
          >
            {steering === id ? (
              <LoadingIndicator size={12} color={colors.muted} />
            ) : (
              <Icon name="steer" size={12} color={colors.muted} />
            )}
            {!isLarge && (
              <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('chat.queue.steer')}</Text>
            )}
          </Pressable>
        )}
        <View style={styles.buttons}>
          <IconButton
            name="trash"
            accessibilityLabel={t('chat.queue.removeFromQueue')}
            onPress={() => onRemove(id)}
            {...button}
          />
          {onEdit && (
            <IconButton
              name="pencil"
              accessibilityLabel={t('chat.queue.edit')}
              onPress={() => onEdit(item)}
              {...button}
            />
          )}
        </View>
      </View>
    </FadingView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 28, paddingHorizontal: 6 },
  ordinal: { alignItems: 'center', justifyContent: 'center', minWidth: 16, minHeight: 16, borderRadius: 4 },
  digits: { fontSize: 10, fontVariant: ['tabular-nums'] },
  text: { flex: 1, marginVertical: 3, fontSize: fontSize.caption },
  // A finger needs all the room of the row, so the buttons stand side by side without a gap, up to the edge.
  buttons: { flexDirection: 'row', marginRight: -6 },
  button: { width: 40, height: 28 },
  steer: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 26 },
});
