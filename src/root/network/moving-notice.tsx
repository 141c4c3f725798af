import CircleCheck from 'lucide-react-native/icons/circle-check';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import type { ReactNode } from 'react';

import { Pressable } from '@/device/views/pressable';
import type { NoticeKind } from '@/shell/network/network-store';
import { FeedbackNotice } from '@/ui/feedback-notice';
import { Icon } from '@/ui/icons/icon';
import { SlideFromAbove } from '@/ui/slide-from-above';
import { feedbackColors } from '@/ui/theme';

const ICON_SIZE = 18;

const icons: Record<NoticeKind, ReactNode> = {
  network: <WifiOff size={ICON_SIZE} color={feedbackColors.text} />,
  credit: <Icon name="credits" size={ICON_SIZE} color={feedbackColors.danger} />,
  success: <CircleCheck size={ICON_SIZE} color={feedbackColors.success} />,
};

interface MovingNoticeProps {
  top: number;
  message: string;
  kind?: NoticeKind;
  visible: boolean;
  onDismiss?: () => void;
  onHidden?: () => void;
}

/** A notice that slides in from above the screen, and out again. With `onDismiss`, a swipe or a tap puts it away. */
export function MovingNotice({ message, kind = 'network', ...slide }: MovingNoticeProps) {
  const { onDismiss } = slide;
  const notice = (
    <FeedbackNotice
      compact
      message={message}
      icon={icons[kind]}
      tone={kind === 'credit' ? 'error' : 'neutral'}
      onDismiss={onDismiss}
    />
  );
  return (
    <SlideFromAbove {...slide}>
      {onDismiss ? (
        // Screen readers and keys find the notice itself, which offers them the same.
        <Pressable accessible={false} tabIndex={-1} onPress={onDismiss}>
          {notice}
        </Pressable>
      ) : (
        notice
      )}
    </SlideFromAbove>
  );
}
