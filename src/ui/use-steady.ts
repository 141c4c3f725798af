import { useShallow } from 'zustand/react/shallow';

/**
 * Gives the same object as at the last drawing while all of its members are the same, so that whoever gets it need not
 * draw again.
 */
export const useSteady = <Value extends object>(value: Value): Value => useShallow((latest: Value) => latest)(value);
