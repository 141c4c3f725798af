import { buildNumber } from './app-info';

/** Differs from one release to the next. */
export const buildName = buildNumber;
