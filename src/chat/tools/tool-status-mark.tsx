import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { GenerateImageCallView } from '@/chat-core/media/generate-image-call';
import type { ToolStatus } from '@/chat-core/timeline/tool-row';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { useTheme } from '@/ui/theme';

type Status = ToolStatus | GenerateImageCallView['status'];

const MARKS: Record<Exclude<Status, 'running'>, { name: IconName; size: number }> = {
  success: { name: 'check', size: 13 },
  partial: { name: 'warning', size: 14 },
  error: { name: 'warning', size: 14 },
  denied: { name: 'eyeOff', size: 14 },
  aborted: { name: 'stop', size: 12 },
  cancelled: { name: 'stop', size: 12 },
};

export function ToolStatusMark({ status }: { status: Status }) {
  const { colors } = useTheme();
  if (status === 'running') return <LoadingIndicator size={14} color={colors.muted} />;
  const mark = <Icon {...MARKS[status]} color={colors.muted} />;
  return status === 'error' ? <Failed>{mark}</Failed> : mark;
}

function Failed({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  return (
    <View collapsable={false} role="img" aria-label={t('chat.tools.failed')}>
      {children}
    </View>
  );
}
