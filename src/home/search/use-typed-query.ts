import { startTransition, useState } from 'react';

/** For the field of a search whose query follows when there is time: a letter shows at once. */
export function useTypedQuery(query: string, onQueryChange: (query: string) => void) {
  const [typed, setTyped] = useState<string>();
  const onChangeText = (text: string) => {
    setTyped(text);
    startTransition(() => {
      onQueryChange(text);
      setTyped(undefined);
    });
  };
  return { value: typed ?? query, onChangeText };
}
