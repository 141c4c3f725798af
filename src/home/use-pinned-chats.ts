import { useQuery } from '@tanstack/react-query';

import { getPinList } from '@/api/pin/get-pin-list';
import { PinType } from '@/api/pin/pin-type';
import { queryKeys } from '@/shell/query-keys';

export const usePinnedChats = () =>
  useQuery({
    queryKey: queryKeys.pinnedChats,
    queryFn: async () => (await getPinList({ type: PinType.Chat })).data,
  });
