import { useMemo } from 'react';

import type { ChatUIMessage } from './chat-message';
import { describeUserMessage, type UserMessageView } from './user-message';

export const useUserMessage = (message: ChatUIMessage): UserMessageView =>
  useMemo(() => describeUserMessage(message), [message]);
