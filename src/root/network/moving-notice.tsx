import CircleCheck from 'lucide-react-native/icons/circle-check';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import type { ReactNode } from 'react';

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

/** A notice that slides in from above the screen, and out again. */
export function MovingNotice({ message, kind = 'network', ...slide }: MovingNoticeProps) {
  return (
    <SlideFromAbove {...slide}>
      <FeedbackNotice
        compact
        message={message}
        icon={icons[kind]}
        tone={kind === 'credit' ? 'error' : 'neutral'}
        onDismiss={slide.onDismiss}
      />
    </SlideFromAbove>
  );
}
