import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { ChatType } from '@/api/chat/chat-type';
import { ActivateRoutineRoute } from '@/api/routine/activate-routine';
import { DeactivateRoutineRoute } from '@/api/routine/deactivate-routine';
import { GetRoutineRoute } from '@/api/routine/get-routine';
import type { IRoutineVo } from '@/api/routine/routine';
import { type IRoutineConfig, RoutineChatMode } from '@/api/routine/routine-config';
import { isRoutineRunInFlight, RoutineRunStatus } from '@/api/routine/routine-run-status';
import { RoutineStatus, routineStatusSchema } from '@/api/routine/routine-status';
import { isRoutineScheduleTrigger, RoutineTriggerType } from '@/api/routine/routine-trigger';
import { type IRunNowRoutineVo, RoutineRunNowOutcome, RunNowRoutineRoute } from '@/api/routine/run-now-routine';
import { UpdateRoutineRoute } from '@/api/routine/update-routine';
import type { Action } from '@/core/access/action';
import { HttpErrorCode } from '@/core/http-error';
import { generateChatMessageId, generateRoutineRunId, generateRoutineSnapshotId } from '@/core/id';

import { atStart } from '../at-start';
import { addChat, listChats } from '../chat/chats';
import { post } from '../chat/conversation';
import { findPermittedBase } from '../permitted-base';
import { answer, Refusal } from '../router';
import type { ISession } from '../sessions';
import { hoursAgo, type INode, MORNING_SUMMARY, nodes } from '../workspace';
import { findNextRun } from './next-run';

type IRoutineNode = Extract<INode, { resourceType: BaseNodeResourceType.Routine }>;

interface ISnapshot {
  id: string;
  config: IRoutineConfig;
}

const isRoutine = (node: INode): node is IRoutineNode => node.resourceType === BaseNodeResourceType.Routine;

/** What routines do, by their ids; the rest of a routine is its node. */
const snapshots = new Map<string, ISnapshot>();

atStart(() => {
  snapshots.clear();
  const trigger = {
    type: RoutineTriggerType.Schedule as const,
    rrule: 'FREQ=DAILY;BYHOUR=8;BYMINUTE=0',
    timezone: 'Europe/Berlin',
    starting: hoursAgo(500),
  };
  const config = { prompt: 'Sum up what happened since yesterday', trigger };
  snapshots.set(MORNING_SUMMARY, { id: generateRoutineSnapshotId(), config });
});

function findRoutine(call: { params: { baseId: string; routineId: string }; session: ISession }, action: Action) {
  const { id: baseId } = findPermittedBase(call, action);
  const { routineId } = call.params;
  const node = nodes.filter(isRoutine).find((one) => one.baseId === baseId && one.resourceId === routineId);
  if (!node) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Routine not found');
  return node;
}

function toRoutineVo({ resourceId: id, baseId, resourceMeta }: IRoutineNode): IRoutineVo {
  const { name, createdByUser, createdTime, lastModifiedTime } = resourceMeta;
  const status = routineStatusSchema.catch(RoutineStatus.Draft).parse(resourceMeta.status);
  const { id: currentSnapshotId = null, config = null } = snapshots.get(id) ?? {};
  const trigger = status === RoutineStatus.Active ? config?.trigger : undefined;
  return {
    id,
    baseId,
    name,
    status,
    currentSnapshotId,
    config,
    hasDraft: false,
    createdBy: createdByUser!.id,
    createdTime: createdTime!,
    lastModifiedTime,
    nextRunAt: trigger && isRoutineScheduleTrigger(trigger) ? findNextRun(trigger) : null,
  };
}

function findConfig({ resourceId }: IRoutineNode): IRoutineConfig {
  const { config } = snapshots.get(resourceId) ?? {};
  if (!config) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'The routine has no instruction yet');
  if (isRoutineScheduleTrigger(config.trigger) || config.trigger.alias) return config;
  throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'Choose the account to listen with');
}

/** The agent works in a chat of the run, which shows its state. */
function startRun(
  { baseId, resourceId: routineId, resourceMeta }: IRoutineNode,
  config: IRoutineConfig,
  userId: string,
) {
  const earlier = listChats().filter(({ routine }) => routine?.routineId === routineId);
  if (earlier.some(({ routine }) => isRoutineRunInFlight(routine?.status))) {
    throw new Refusal(HttpErrorCode.CONFLICT, 'The routine is running already');
  }
  const runId = generateRoutineRunId();
  const routine = { routineId, runId, status: RoutineRunStatus.Running };
  const continued = config.chatMode === RoutineChatMode.Continue ? earlier.at(-1) : undefined;
  const chat = continued ?? addChat({ baseId, name: resourceMeta.name, type: ChatType.Routine, createdBy: userId });
  const message = { id: generateChatMessageId(), parts: [{ type: 'text', text: config.prompt }] };
  const events = post(chat, { message, userId, isSteering: false, isRegeneration: false });
  chat.routine = routine;
  chat.messages.find(({ id }) => id === message.id)!.metadata = { routine: { runId } };
  void events.pipeTo(new WritableStream()).then(() => {
    const hasFailed = chat.messages.at(-1)?.metadata?.generation?.status === 'failed';
    routine.status = hasFailed ? RoutineRunStatus.Failed : RoutineRunStatus.Success;
  });
  return runId;
}

export const routineAnswers = [
  answer(GetRoutineRoute, (call) => toRoutineVo(findRoutine(call, 'routine|read'))),

  answer(UpdateRoutineRoute, (call) => {
    const node = findRoutine(call, 'routine|update');
    const { name, config } = call.body;
    if (name) node.resourceMeta.name = name;
    if (config) snapshots.set(node.resourceId, { id: generateRoutineSnapshotId(), config });
    return toRoutineVo(node);
  }),

  answer(ActivateRoutineRoute, (call) => {
    const node = findRoutine(call, 'routine|update');
    findConfig(node);
    node.resourceMeta.status = RoutineStatus.Active;
    return toRoutineVo(node);
  }),

  answer(DeactivateRoutineRoute, (call) => {
    const node = findRoutine(call, 'routine|update');
    node.resourceMeta.status = RoutineStatus.Inactive;
    return toRoutineVo(node);
  }),

  answer(RunNowRoutineRoute, (call): IRunNowRoutineVo => {
    const node = findRoutine(call, 'routine|update');
    const config = findConfig(node);
    if (isRoutineScheduleTrigger(config.trigger)) {
      return { outcome: RoutineRunNowOutcome.Run, runId: startRun(node, config, call.session.user.me.id) };
    }
    if (node.resourceMeta.status !== RoutineStatus.Active) return { outcome: RoutineRunNowOutcome.Listen };
    throw new Refusal(HttpErrorCode.CONFLICT, 'The routine receives its events already');
  }),
];
