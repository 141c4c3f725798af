import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';

import { useSeenPress } from '@/device/double-tap';
import { Pressable } from '@/device/views/pressable';
import { CardSwitch } from '@/ui/card-switch';
import { Icon } from '@/ui/icons/icon';
import { useTheme } from '@/ui/theme';

import { type ComposerDraft, describeContent, strangersOffer } from './drafts/composer-draft';

interface SendButtonProps {
  draft: ComposerDraft;
  /** A reply is running. As long as nothing is typed, the button stops it. */
  busy: boolean;
  disabled: boolean;
  onSend: () => void;
  onStop: () => void;
}

export function SendButton({ draft, busy, disabled, onSend, onStop }: SendButtonProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const now = useStore(draft);
  const { isBegun, canSend } = describeContent(now);
  const stops = busy && !isBegun;
  const enabled = canSend && !disabled;
  const send = useSeenPress(strangersOffer(now), onSend);
  const button = [styles.button, { backgroundColor: colors.tint }];
  return (
    <CardSwitch id={stops ? 'stop' : 'send'} direction="zoom">
      {stops ? (
        <Pressable role="button" aria-label={t('chat.composer.stop')} hitSlop={6} onPress={onStop} style={button}>
          <Icon name="stop" size={18} color={colors.tintText} />
        </Pressable>
      ) : (
        <Pressable
          role="button"
          aria-label={t('chat.composer.send')}
          hitSlop={6}
          disabled={!enabled}
          {...send}
          style={[button, !enabled && styles.faint]}
        >
          <Icon name="arrowUp" size={18} weight="bold" color={colors.tintText} />
        </Pressable>
      )}
    </CardSwitch>
  );
}

const styles = StyleSheet.create({
  button: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center', outlineOffset: 2 },
  faint: { opacity: 0.3 },
});
