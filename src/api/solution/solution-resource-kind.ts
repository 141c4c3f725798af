import { z } from 'zod';

/** What the set-up of a base can switch on. */
export enum SolutionResourceKind {
  Workflow = 'workflow',
  Routine = 'routine',
}
export const solutionResourceKindSchema = z.enum(SolutionResourceKind);
