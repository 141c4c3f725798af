import { type MutationKey, type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';

import { ifInDoubt } from './read-again';
import { inTurn } from '../in-turn';

interface ChangeOptions<Input, Answer> {
  /**
   * The name of the thing that is changed. Changes with the same name are made one after the other. Otherwise an earlier one
   * might arrive last, and undo the others.
   */
  of?: (input: Input) => string;
  call: (input: Input) => Promise<Answer>;
  /**
   * Reads everything again that the change has made out of date. If this gives a promise, the change is complete only when the
   * promise is.
   */
  refresh: (cache: QueryClient, input: Input) => unknown;
  mutationKey?: MutationKey;
}

/** A response may have lost its content on the way. So a caller only gets content that `call` has checked with `contentOf`. */
type Content<Answer> = Answer extends { config: unknown } ? void : Answer;

/**
 * Makes a change that other parts of the client show, too. If the answer is lost, the server may have made the change all the
 * same, so everything is read again then as well.
 */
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
