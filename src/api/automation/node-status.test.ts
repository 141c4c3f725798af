import { WorkflowActionType } from './action/action-type';
import { WorkflowLogicType } from './logic/logic-base';
import { NodeStatus, WorkflowCategory } from './node';
import { getNodeConfigSchema } from './node-config-schema';
import { getNodeStatus } from './node-status';
import { WorkflowTriggerType } from './trigger/trigger-type';

test.each([
  [WorkflowCategory.Action, WorkflowActionType],
  [WorkflowCategory.Logic, WorkflowLogicType],
  [WorkflowCategory.Trigger, WorkflowTriggerType],
])('every type of %s has a configuration, and none of them is valid without one', (category, types) => {
  const missing = Object.values(types).map((type) => getNodeStatus({ category, type }));
  expect(new Set(missing)).toEqual(new Set([NodeStatus.Invalid]));
  expect(() => getNodeConfigSchema(category, 'constructor')).toThrow('constructor');
});

const event = { toolkit: 'github', eventType: 'PUSH' };
const schedule = {
  starting: '2026-01-01T00:00:00Z',
  ending: '2026-02-01T00:00:00Z',
  tz: 'Asia/Shanghai',
  timing: { type: 'OneTime' },
};

test.each([
  ['an event before an account is chosen', WorkflowTriggerType.ConnectorEvent, event, NodeStatus.Invalid],
  ['an event with its account', WorkflowTriggerType.ConnectorEvent, { ...event, alias: 'GITHUB' }, NodeStatus.Ready],
  ['a schedule that goes on', WorkflowTriggerType.ScheduledTime, schedule, NodeStatus.Ready],
  [
    'a schedule that is over',
    WorkflowTriggerType.ScheduledTime,
    { ...schedule, ending: '2026-01-10T00:00:00Z' },
    NodeStatus.Invalid,
  ],
])('%s', (_, type, config, status) => {
  jest.useFakeTimers({ now: new Date('2026-01-15T00:00:00Z') });
  const testResult = { createdTime: '2026-01-01T00:00:00Z' };
  expect(getNodeStatus({ category: WorkflowCategory.Trigger, type, config, testResult })).toBe(status);
  jest.useRealTimers();
});

test.each([
  [undefined, undefined, NodeStatus.NeedTest],
  [{ createdTime: '2026-01-01T10:00:00.900Z', errorMsg: 'Refused' }, undefined, NodeStatus.NeedTest],
  [{ createdTime: '2026-01-01T10:00:00.100Z' }, '2026-01-01T10:00:00.900Z', NodeStatus.Ready],
  [{ createdTime: '2026-01-01T10:00:00.900Z' }, '2026-01-01T10:00:01.000Z', NodeStatus.Outdated],
])('a script with the test %j that was changed at %s is %s', (testResult, lastModifiedTime, status) => {
  const script = { category: WorkflowCategory.Action, type: WorkflowActionType.Script, config: { code: '' } };
  expect(getNodeStatus({ ...script, testResult, lastModifiedTime })).toBe(status);
});
