import { z } from 'zod';

import { timeZoneStringSchema } from '@/core/formatting/time-zone';

import { connectorEventTriggerConfigSchema } from '../automation/trigger/connector-event-config';

export enum RoutineTriggerType {
  Schedule = 'schedule',
  ConnectorEvent = 'connectorEvent',
}

export const routineScheduleTriggerSchema = z.object({
  type: z.literal(RoutineTriggerType.Schedule),
  rrule: z.string().min(1).meta({ description: "RFC 5545 RRULE parts, e.g. 'FREQ=DAILY;BYHOUR=9;BYMINUTE=0'" }),
  timezone: timeZoneStringSchema.meta({ description: 'IANA timezone, e.g. Asia/Shanghai' }),
  starting: z.iso.datetime({ offset: true }).meta({
    description: 'No runs before this moment; the DTSTART anchor for COUNT / INTERVAL',
  }),
  ending: z.iso.datetime({ offset: true }).optional(),
});
export type IRoutineScheduleTrigger = z.infer<typeof routineScheduleTriggerSchema>;

export const routineConnectorEventTriggerSchema = connectorEventTriggerConfigSchema.extend({
  type: z.literal(RoutineTriggerType.ConnectorEvent),
  timezone: timeZoneStringSchema.meta({ description: 'IANA timezone the agent works in, e.g. Asia/Shanghai' }),
});
export type IRoutineConnectorEventTrigger = z.input<typeof routineConnectorEventTriggerSchema>;

export const routineTriggerSchema = z.discriminatedUnion('type', [
  routineScheduleTriggerSchema,
  routineConnectorEventTriggerSchema,
]);
export type IRoutineTrigger = z.input<typeof routineTriggerSchema>;

export const isRoutineScheduleTrigger = (trigger: IRoutineTrigger): trigger is IRoutineScheduleTrigger =>
  trigger.type === RoutineTriggerType.Schedule;

export const isRoutineConnectorEventTrigger = (trigger: IRoutineTrigger): trigger is IRoutineConnectorEventTrigger =>
  trigger.type === RoutineTriggerType.ConnectorEvent;
