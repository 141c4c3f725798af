import { useShallow } from 'zustand/react/shallow';

/** The record of the last drawing, as long as its members are the same: whoever gets it need not draw again. */
export const useSteady = <Value extends object>(value: Value): Value => useShallow((latest: Value) => latest)(value);
