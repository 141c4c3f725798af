import { useQuery } from '@tanstack/react-query';

import { listArtifacts } from '@/api/artifact/list-artifacts';
import { queryKeys } from '@/shell/queries/query-keys';

export const useArtifacts = (enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.artifacts,
    queryFn: async () => (await listArtifacts({ take: 50 })).data,
    enabled,
  });
