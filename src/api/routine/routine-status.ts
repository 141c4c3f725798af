import { z } from 'zod';

export enum RoutineStatus {
  Draft = 'draft',
  Active = 'active',
  /** Paused: the config is kept, and no run is planned. */
  Inactive = 'inactive',
}
export const routineStatusSchema = z.enum(RoutineStatus);
