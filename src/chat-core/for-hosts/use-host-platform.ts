import { useLayoutEffect, useState } from 'react';

import { inertChatPlatform, type ChatPlatform } from '../transport/chat-platform';
import { HostPlatform } from '../transport/host-platform';

/** Stays the same while the host may make a new platform on every render. */
export function useHostPlatform(given = inertChatPlatform): ChatPlatform {
  const [platform] = useState(() => new HostPlatform(given));
  useLayoutEffect(() => platform.switchTo(given));
  return platform;
}
