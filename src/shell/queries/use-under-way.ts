import { type MutationKey, useMutationState } from '@tanstack/react-query';

/** The arguments of all changes of this kind that are being made now, no matter which screen has begun them. */
export const useUnderWay = <Change>(mutationKey: MutationKey): Change[] =>
  useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as Change,
  });
