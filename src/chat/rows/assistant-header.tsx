import { use, useEffect, useState } from 'react';

import { boxLook, headingLook, PlainText, PlainView, textLook } from '@/device/views/plain';
import { looksOf } from '@/ui/looks-of';
import { fontSize } from '@/ui/theme';

import { NuvikAvatar } from './nuvik-avatar';
import { RowDetailContext } from './row-detail';

const AVATAR = 22;

const useLooks = looksOf((colors) => ({
  row: boxLook({ flexDirection: 'row', alignItems: 'center', gap: 6 }),
  avatar: boxLook({ width: AVATAR, height: AVATAR }),
  name: headingLook({ color: colors.text, fontSize: fontSize.caption, fontWeight: '600' }, 2),
  timer: textLook({ marginLeft: 2, color: colors.muted, fontSize: fontSize.caption, fontVariant: ['tabular-nums'] }),
}));

/** Counts the seconds from `start` on. Drawn anew for each reply that is read on, so that it never begins with an old time. */
function Seconds({ start }: { start: number }) {
  const looks = useLooks();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  const seconds = Math.floor((now - start) / 1000);
  return seconds >= 1 && <PlainText {...looks.timer}>{`${seconds}s`}</PlainText>;
}

interface AssistantHeaderProps {
  name?: string;
  loading?: boolean;
  /** When the user asked, in milliseconds since the epoch. */
  startedAt?: number;
}

/** Opens every reply, and counts the seconds while the user waits for it. */
export function AssistantHeader({ name = 'Nuvik', loading = false, startedAt }: AssistantHeaderProps) {
  const looks = useLooks();
  const hasDetail = use(RowDetailContext);
  const [firstShown] = useState(Date.now);
  return (
    <PlainView {...looks.row}>
      {hasDetail || loading ? <NuvikAvatar size={AVATAR} loading={loading} /> : <PlainView {...looks.avatar} />}
      <PlainText {...looks.name}>{name}</PlainText>
      {loading && <Seconds start={startedAt ?? firstShown} />}
    </PlainView>
  );
}
