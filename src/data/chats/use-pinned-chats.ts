import { useQuery } from '@tanstack/react-query';

import type { IChatActivityState } from '@/api/chat/chat-activity-state';
import { getPinList, type IGetPinListVo } from '@/api/pin/get-pin-list';
import { PinType } from '@/api/pin/pin-type';
import { answerIn, listOf, row } from '@/shell/answer-form';
import { queryKeys } from '@/shell/queries/query-keys';

import { type HomeChat, toHomeChat } from './home-chat';
import { refetchWhileLive } from '../lists/live-polling';
import { shareRows } from '../lists/share-rows';

/** A pin without a base leads nowhere. */
const pinsToHomeChats = (pins: IGetPinListVo): HomeChat[] =>
  pins
    .filter(({ type, parentBaseId }) => type === PinType.Chat && parentBaseId)
    .map(({ id, name, parentBaseId, chatMeta }) => ({
      ...toHomeChat({
        ...chatMeta,
        id,
        name,
        createdTime: chatMeta?.lastModifiedTime ?? '',
        createdBy: '',
        state: chatMeta?.state as IChatActivityState | undefined,
        pinned: true,
      }),
      baseId: parentBaseId,
    }));

export const usePinnedChats = (enabled = true) =>
  useQuery({
    queryKey: queryKeys.pinnedChats,
    queryFn: async () => pinsToHomeChats(answerIn(listOf(row), await getPinList({ type: PinType.Chat }))),
    enabled,
    staleTime: 20_000,
    structuralSharing: shareRows,
    refetchInterval: ({ state }) => refetchWhileLive(state.data),
  });
