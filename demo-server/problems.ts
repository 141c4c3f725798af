const problems: string[] = [];

/** Notes a call or an answer that breaks the contract. The browser tests ask for these, and fail on any. */
export function reportProblem(problem: string) {
  problems.push(problem);
  console.error(`[demo server] ${problem}`);
}

/** Gives what has been reported since the last time. */
export const takeProblems = () => problems.splice(0);
