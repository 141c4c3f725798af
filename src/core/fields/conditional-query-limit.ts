/** A whole number of at least 1 from the process environment, which not every device has. */
const readSetting = (name: string, fallback: number): number => {
  const text = globalThis.process?.env?.[name] ?? '';
  const isDecimal = /^[\s\d.e+-]+$/i.test(text);
  const limit = isDecimal ? Math.floor(Number(text)) : NaN;
  return Number.isFinite(limit) && limit > 0 ? limit : fallback;
};

/** The most records that a conditional lookup or rollup takes. */
export const CONDITIONAL_QUERY_MAX_LIMIT = readSetting('CONDITIONAL_QUERY_MAX_LIMIT', 5000);

export const CONDITIONAL_QUERY_DEFAULT_LIMIT = Math.min(
  readSetting('CONDITIONAL_QUERY_DEFAULT_LIMIT', CONDITIONAL_QUERY_MAX_LIMIT),
  CONDITIONAL_QUERY_MAX_LIMIT,
);

export const clampConditionalLimit = (value: unknown): number | undefined => {
  if (typeof value !== 'number' || !Number.isFinite(value) || value < 1) return undefined;
  return Math.min(Math.trunc(value), CONDITIONAL_QUERY_MAX_LIMIT);
};

export const normalizeConditionalLimit = (value: unknown): number =>
  clampConditionalLimit(value) ?? CONDITIONAL_QUERY_DEFAULT_LIMIT;
