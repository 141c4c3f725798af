/**
 * Splits a name into its text and the number to continue with. "Table 3" continues with its own number, while "12",
 * "Table3" and "Table" have none and continue with 2.
 */
function splitCounter(name: string): { head: string; counter: bigint } {
  const digits = Number.isNaN(Number(name)) ? /\b\d+$/.exec(name)?.[0] : undefined;
  // A longer row of digits is a date or a code, and is not counted on.
  if (!digits || !Number.isSafeInteger(Number(digits))) return { head: name, counter: 2n };
  return { head: name.slice(0, -digits.length).trim(), counter: BigInt(digits) };
}

/** The name itself if it is free, or else the name with the next free number. */
export function getUniqName(name: string, existingNames: readonly string[]): string {
  const taken = new Set(existingNames);
  if (!taken.has(name)) return name;
  const { head, counter } = splitCounter(name);
  for (let next = counter; ; next++) {
    const candidate = `${head} ${next}`;
    if (!taken.has(candidate)) return candidate;
  }
}
