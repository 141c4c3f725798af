import { z } from 'zod';

export enum LastVisitResourceType {
  Space = 'space',
  Base = 'base',
  Table = 'table',
  View = 'view',
  Dashboard = 'dashboard',
  Workflow = 'workflow',
  App = 'app',
  Routine = 'routine',
}

export const userLastVisitVoSchema = z.object({
  resourceType: z.enum(LastVisitResourceType),
  resourceId: z.string(),
  childResourceId: z.string().optional(),
});
export type IUserLastVisitVo = z.infer<typeof userLastVisitVoSchema>;
