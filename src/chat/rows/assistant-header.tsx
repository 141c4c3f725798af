import { use, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { fontSize, useTheme } from '@/ui/theme';

import { NuvikAvatar } from './nuvik-avatar';
import { RowDetailContext } from './row-detail';

const AVATAR = 22;

/** Whole seconds from `start` on; none without it. */
function useElapsedSeconds(start?: number): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (start === undefined) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [start]);
  return start === undefined ? 0 : Math.max(0, Math.floor((now - start) / 1000));
}

interface AssistantHeaderProps {
  name?: string;
  loading?: boolean;
  /** When the user asked, in milliseconds since the epoch. */
  startedAt?: number;
}

/** Opens every reply, and counts the seconds while the user waits for it. */
export function AssistantHeader({ name = 'Nuvik', loading = false, startedAt }: AssistantHeaderProps) {
  const { colors } = useTheme();
  const hasDetail = use(RowDetailContext);
  const [firstShown] = useState(Date.now);
  const seconds = useElapsedSeconds(loading ? (startedAt ?? firstShown) : undefined);
  return (
    <View style={styles.row}>
      {hasDetail || loading ? <NuvikAvatar size={AVATAR} loading={loading} /> : <View style={styles.avatar} />}
      <Text style={[styles.name, { color: colors.text }]}>{name}</Text>
      {seconds >= 1 && <Text style={[styles.timer, { color: colors.muted }]}>{seconds}s</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  avatar: { width: AVATAR, height: AVATAR },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { fontSize: fontSize.caption, fontWeight: '600' },
  timer: { marginLeft: 2, fontSize: fontSize.caption, fontVariant: ['tabular-nums'] },
});
