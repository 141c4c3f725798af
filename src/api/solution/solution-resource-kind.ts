import { z } from 'zod';

/** The resources that can be switched on when a base is set up. */
export enum SolutionResourceKind {
  Workflow = 'workflow',
  Routine = 'routine',
}
export const solutionResourceKindSchema = z.enum(SolutionResourceKind);
