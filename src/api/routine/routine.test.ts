import { getRoutineRunListQuerySchema } from './get-routine-run-list';
import { routineRunErrorMsgSchema } from './routine-run';
import { routineRunIdOfMessage } from './routine-run-id-of-message';
import { routineTriggerSchema } from './routine-trigger';

const schedule = { type: 'schedule', rrule: 'FREQ=HOURLY;BYMINUTE=0', timezone: 'Asia/Shanghai' };

test.each([
  ['2026-01-01T09:00:00Z', true],
  ['2026-01-01T09:00:00+08:00', true],
  ['2026-01-01T09:00:00', false],
])('a schedule that starts at %s passes: %s', (starting, passes) => {
  expect(routineTriggerSchema.safeParse({ ...schedule, starting }).success).toBe(passes);
  expect(getRoutineRunListQuerySchema.safeParse({ createdTimeStart: starting }).success).toBe(passes);
});

test('an event trigger may come without its account and its parameters', () => {
  const event = { type: 'connectorEvent', toolkit: 'github', eventType: 'PUSH', timezone: 'Europe/Berlin' };
  expect(routineTriggerSchema.parse(event)).toEqual({ ...event, eventConfig: {} });
});

test('the error of a run keeps what a newer server adds', () => {
  const error = { reason: 'timeout', limitMs: 600_000 };
  expect(routineRunErrorMsgSchema.parse(error)).toEqual(error);
});

test.each([
  [{ routine: { runId: 'rrn1' } }, 'rrn1'],
  [{ routine: { runId: 1 } }, undefined],
  [{ routine: 'rrn1' }, undefined],
  [{ routine: null }, undefined],
  [{}, undefined],
  ['routine', undefined],
  [null, undefined],
])('a message with the metadata %j belongs to the run %s', (metadata, runId) => {
  expect(routineRunIdOfMessage(metadata)).toBe(runId);
});
