import type * as device from './measure-at-once';

/** Measures with the browser's own function, since that of the library answers later. */
export const measureAtOnce: typeof device.measureAtOnce = (view, report) => {
  const { offsetWidth, offsetHeight } = view as unknown as HTMLElement;
  report({ width: offsetWidth, height: offsetHeight });
};
