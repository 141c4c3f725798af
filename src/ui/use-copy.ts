import { copyText } from '@/device/copy-text';
import { alertFailure } from '@/shell/alert-failure';

import { usePassingState } from './use-passing-state';

/** Copies a text, and tells for a moment that it has. */
export function useCopy(shownMs = 1500) {
  const [copied = false, setCopied] = usePassingState<boolean>(shownMs);
  const copy = (text: string) => {
    setCopied(true);
    // Android's clipboard takes about a megabyte.
    copyText(text).catch((error) => {
      setCopied(false);
      alertFailure(error);
    });
  };
  return { copied, copy };
}
