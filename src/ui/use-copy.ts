import { setStringAsync } from 'expo-clipboard';

import { usePassingState } from './use-passing-state';

/** Copies a text, and tells for a moment that it has. */
export function useCopy(shownMs = 1500) {
  const [copied = false, setCopied] = usePassingState<boolean>(shownMs);
  const copy = (text: string) => {
    void setStringAsync(text);
    setCopied(true);
  };
  return { copied, copy };
}
