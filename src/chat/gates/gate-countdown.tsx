import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { GateDeadline } from '@/chat-core/gates/gate';
import { useGateCountdown } from '@/chat-core/gates/use-gate-countdown';
import { useTheme } from '@/ui/theme';

/** How much is left of the time to answer. */
export function GateCountdown({ deadline, toolCallId }: { deadline?: GateDeadline; toolCallId: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const countdown = useGateCountdown(deadline, toolCallId);
  if (!countdown) return null;
  const percent = countdown.fraction * 100;
  return (
    <View
      role="progressbar"
      aria-label={t('chat.ask.timeLeft', { seconds: Math.ceil(countdown.remainingMs / 1000) })}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      style={{ height: 3, borderRadius: 1.5, overflow: 'hidden', backgroundColor: colors.border }}
    >
      <View style={{ width: `${percent}%`, height: 3, backgroundColor: colors.muted }} />
    </View>
  );
}
