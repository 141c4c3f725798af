import { type MutationKey, useMutationState } from '@tanstack/react-query';

/** What the changes of a kind were given that are under way, whichever screen has begun them. */
export const useUnderWay = <Change>(mutationKey: MutationKey): Change[] =>
  useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as Change,
  });
