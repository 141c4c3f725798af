import type { FocusEvent } from 'react';

import { hasKeys } from './keyboard';

/**
 * Who goes on by keys to the buttons around the field, or to a sheet that one of them opens, has not left it. A touch on
 * one has: the keyboard goes, and nobody tells when the button does.
 */
export const focusArea = (onLeave: () => void) => {
  if (!hasKeys()) return { field: { onBlur: onLeave }, around: {} };
  const onBlur = ({ currentTarget, target, relatedTarget }: FocusEvent) => {
    const opensSheet = !target.matches('textarea') && relatedTarget?.closest('[aria-modal="true"]');
    if (!opensSheet && !currentTarget.contains(relatedTarget)) onLeave();
  };
  return { field: {}, around: { onBlur } };
};
