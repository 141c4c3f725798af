import type { ChatStatus } from 'ai';
import { useEffect, useEffectEvent } from 'react';

import { isBusyStatus } from '../live-reply';
import type { ProbeResult } from '../resume/probe';
import type { ProbeReason } from '../resume/probe-reason';
import type { ChatPlatform } from '../transport/chat-platform';

const NOTICE_DELAY_MS = 500;
/** The peer may have told of a message whose reply had not begun yet. */
const SECOND_LOOK_DELAY_MS = 2500;

interface PeerNoticesOptions {
  chatId: string;
  platform: ChatPlatform;
  status: ChatStatus;
  probeAndResume: (reason: ProbeReason) => Promise<ProbeResult>;
}

/** Keeps the views of one chat that share a host in step. */
export function usePeerNotices({ chatId, platform, status, probeAndResume }: PeerNoticesOptions): void {
  const phase = isBusyStatus(status) ? status : 'idle';
  useEffect(() => platform.notifyPeers(chatId), [platform, chatId, phase]);

  const look = useEffectEvent(() => probeAndResume('manual').catch(() => undefined));
  useEffect(() => {
    let first: ReturnType<typeof setTimeout> | undefined;
    let second: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const answerNotice = async () => {
      first = undefined;
      clearTimeout(second);
      const result = await look();
      if (result?.state === 'none' && !isOver) second = setTimeout(look, SECOND_LOOK_DELAY_MS);
    };
    const unsubscribe = platform.onPeersNotify(chatId, () => {
      first ??= setTimeout(answerNotice, NOTICE_DELAY_MS);
    });
    return () => {
      isOver = true;
      clearTimeout(first);
      clearTimeout(second);
      unsubscribe();
    };
  }, [platform, chatId]);
}
