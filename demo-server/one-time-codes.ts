/*
 * Holds values in memory under random codes, which issue hands out and redeem exchanges for the
 * value.
 */
import { getRandomString } from '@/core/random';

const LIFETIME_MS = 60_000;

/** Codes that can be redeemed once, within a minute. */
export function createOneTimeCodes<Value>() {
  const issued = new Map<string, { value: Value; expires: number }>();
  return {
    issue(value: Value): string {
      const code = getRandomString(32);
      issued.set(code, { value, expires: Date.now() + LIFETIME_MS });
      return code;
    },
    redeem(code: string): Value | undefined {
      const entry = issued.get(code);
      // Deleted before the expiry is checked, so an expired code is used up as well.
      issued.delete(code);
      return entry && entry.expires > Date.now() ? entry.value : undefined;
    },
  };
}
