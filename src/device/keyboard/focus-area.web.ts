import type { FocusEvent } from 'react';

import { hasKeys } from './keyboard';

/**
 * A user who moves by keys from the field to the buttons around it, or to a sheet that one of them opens, has not left the
 * field. A user who touches a button has: the keyboard closes, and no event tells when the button loses the focus.
 */
export const focusArea = (onLeave: () => void) => {
  if (!hasKeys()) return { field: { onBlur: onLeave }, around: {} };
  const onBlur = ({ currentTarget, target, relatedTarget }: FocusEvent) => {
    const opensSheet = !target.matches('textarea') && relatedTarget?.closest('[aria-modal]');
    if (!opensSheet && !currentTarget.contains(relatedTarget)) onLeave();
  };
  return { field: {}, around: { onBlur } };
};
