/** Uses the global timer, so that a test that sets its own clock sets the server's as well. */
export const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
