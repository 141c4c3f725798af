import type { FocusEvent } from 'react';

/** Who goes on to the buttons around the field, or to a sheet that one of them opens, has not left it. */
export const focusArea = (onLeave: () => void) => ({
  field: {},
  around: {
    onBlur: ({ currentTarget, target, relatedTarget }: FocusEvent) => {
      const opensSheet = !target.matches('textarea') && relatedTarget?.closest('[aria-modal="true"]');
      if (!opensSheet && !currentTarget.contains(relatedTarget)) onLeave();
    },
  },
});
