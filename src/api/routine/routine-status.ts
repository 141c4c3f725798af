import { z } from 'zod';

export enum RoutineStatus {
  Draft = 'draft',
  Active = 'active',
  /** The routine is paused. Its configuration is kept, and no run is planned. */
  Inactive = 'inactive',
}
export const routineStatusSchema = z.enum(RoutineStatus);
