import { useEffect, useState } from 'react';

import { noteFocus } from '@/device/focus-return';

/** For a search field whose lists follow the typed text when there is time: each letter shows at once, and stays. */
export function useTypedQuery(query: string, onQueryChange: (query: string) => void, isOpen: boolean) {
  const [typed, setTyped] = useState<string>();
  // The typed text is kept until the query has caught up: a field in the bottom bar gets the query later than the
  // screen does.
  if (typed !== undefined && (typed === query || !isOpen)) setTyped(undefined);
  const onChangeText = (text: string) => {
    setTyped(text);
    onQueryChange(text);
  };
  // A keyboard goes on at the button that has opened the search.
  useEffect(() => (isOpen ? noteFocus() : undefined), [isOpen]);
  return { value: typed ?? query, onChangeText };
}
