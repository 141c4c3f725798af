import { type MutationKey, type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';

import { ifInDoubt } from './read-again';
import { inTurn } from '../in-turn';

interface ChangeOptions<Input, Answer> {
  /** Names the thing whose changes are made one after the other, or an earlier one might arrive last and undo the others. */
  of?: (input: Input) => string;
  call: (input: Input) => Promise<Answer>;
  /** Reads again what the change makes stale. The change is complete when that is, unless this gives nothing back. */
  refresh: (cache: QueryClient, input: Input) => unknown;
  mutationKey?: MutationKey;
}

/** Something on the way may have swallowed what a response brings, so a caller only gets what `contentOf` has taken from it. */
type Content<Answer> = Answer extends { config: unknown } ? void : Answer;

/** Changes what other parts of the client show. Without an answer the change may have been made all the same. */
export function useChange<Answer, Input = void>({ of, call, refresh, mutationKey }: ChangeOptions<Input, Answer>) {
  const cache = useQueryClient();
  const read = (input: Input) => refresh(cache, input);
  return useMutation<Content<Answer>, Error, Input>({
    mutationKey,
    mutationFn: async (input) =>
      (await (of ? inTurn(of(input), async () => call(input)) : call(input))) as Content<Answer>,
    onSuccess: (_, input) => read(input),
    onError: ifInDoubt(read),
  });
}
