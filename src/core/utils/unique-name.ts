/** What to count on from: "Table 3" has a number of its own, while "12", "Table3" and "Table" begin at 2. */
function splitCounter(name: string): { head: string; counter: bigint } {
  const digits = Number.isNaN(Number(name)) ? /\b\d+$/.exec(name)?.[0] : undefined;
  // A longer run is no count but a date or a code.
  if (!digits || !Number.isSafeInteger(Number(digits))) return { head: name, counter: 2n };
  return { head: name.slice(0, -digits.length).trim(), counter: BigInt(digits) };
}

/** The name itself, or else the name with the next free number. */
export function getUniqName(name: string, existingNames: readonly string[]): string {
  const taken = new Set(existingNames);
  if (!taken.has(name)) return name;
  const { head, counter } = splitCounter(name);
  for (let next = counter; ; next++) {
    const candidate = `${head} ${next}`;
    if (!taken.has(candidate)) return candidate;
  }
}
