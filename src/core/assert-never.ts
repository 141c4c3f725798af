/** Closes a switch over a closed set: a case that is missing fails to compile, and a value from outside throws. */
export function assertNever(value: never): never {
  throw new Error(`Unexpected value: ${String(value)}`);
}
