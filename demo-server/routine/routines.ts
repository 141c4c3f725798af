/*
 * Answers the calls that read, change, switch on and off, and run routines. A routine is spread
 * over two places: its node in the tree has the name and status, and a map of snapshots has the
 * instruction and trigger. Starting a run posts the instruction to a chat and puts a record in
 * front of the list of runs. The record shares its routine reference with the chat, so a change of
 * status shows in both.
 */
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import type { IChatRoutineRef } from '@/api/chat/chat-history-item';
import { ChatType } from '@/api/chat/chat-type';
import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { ActivateRoutineRoute } from '@/api/routine/activate-routine';
import { DeactivateRoutineRoute } from '@/api/routine/deactivate-routine';
import { GetRoutineRoute } from '@/api/routine/get-routine';
import { GetRoutineRunListRoute } from '@/api/routine/get-routine-run-list';
import type { IRoutineVo } from '@/api/routine/routine';
import { type IRoutineConfig, RoutineChatMode } from '@/api/routine/routine-config';
import type { IRoutineRunVo } from '@/api/routine/routine-run';
import { RoutineRunFailReason } from '@/api/routine/routine-run-fail-reason';
import { isRoutineRunInFlight, RoutineRunStatus } from '@/api/routine/routine-run-status';
import { RoutineStatus, routineStatusSchema } from '@/api/routine/routine-status';
import { type IRoutineTrigger, isRoutineScheduleTrigger, RoutineTriggerType } from '@/api/routine/routine-trigger';
import { type IRunNowRoutineVo, RoutineRunNowOutcome, RunNowRoutineRoute } from '@/api/routine/run-now-routine';
import { UpdateRoutineRoute } from '@/api/routine/update-routine';
import type { Action } from '@/core/access/action';
import { HttpErrorCode } from '@/core/http-error';
import { generateChatMessageId, generateRoutineRunId, generateRoutineSnapshotId } from '@/core/id';

import { atStart } from '../at-start';
import { addChat, listChats } from '../chat/chats';
import { post } from '../chat/conversation';
import '../chat/seed';
import { demoId } from '../demo-id';
import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { wait } from '../wait';
import { hoursAgo, type TreeNode, nodes } from '../workspace';
import { findNextRun } from './next-run';
import { findPermittedBase } from '../rights';

type RoutineNode = Extract<TreeNode, { resourceType: BaseNodeResourceType.Routine }>;

interface Snapshot {
  id: string;
  config: IRoutineConfig;
}

const isRoutine = (node: TreeNode): node is RoutineNode => node.resourceType === BaseNodeResourceType.Routine;

/** What routines do, by their ids; the rest of a routine is its node. */
const snapshots = new Map<string, Snapshot>();

/**
 * Each call makes a new snapshot id, even for an unchanged config, and replaces the snapshot
 * before it. Runs keep the id they started with.
 */
const keep = (id: string, config: IRoutineConfig) =>
  void snapshots.set(id, { id: generateRoutineSnapshotId(), config });

const schedule = (rrule: string, timezone: string): IRoutineTrigger => ({
  type: RoutineTriggerType.Schedule,
  rrule,
  timezone,
  starting: hoursAgo(500),
});

// The hook further down looks up a snapshot for each run, so these have to be in place before it
// runs.
atStart(() => {
  snapshots.clear();
  keep(demoId('rtn', 1), {
    prompt: 'Sum up what happened since yesterday',
    trigger: schedule('FREQ=DAILY;BYHOUR=8;BYMINUTE=0', 'Europe/Berlin'),
  });
  // The alias names the account to listen with. `findConfig` turns down an event trigger that has
  // none.
  keep(demoId('rtn', 3), {
    prompt: 'Read the issue, and add a row to “Visits” when it is about one',
    trigger: {
      type: RoutineTriggerType.ConnectorEvent,
      toolkit: 'github',
      eventType: 'GITHUB_ISSUE_ADDED_EVENT',
      alias: 'GITHUB',
      eventConfig: { repository: 'okafor/visits', labels: ['visit', 'customer'] },
      timezone: 'Europe/Berlin',
    },
  });
  // This routine is in a base where the demo user may only read, and waits for an event that its app no longer lists.
  keep(demoId('rtn', 5), {
    prompt: 'قارن الشعار الجديد بالدليل',
    trigger: {
      type: RoutineTriggerType.ConnectorEvent,
      toolkit: 'github',
      eventType: 'GITHUB_STAR_EVENT',
      eventConfig: {},
      timezone: 'Asia/Dubai',
    },
  });
  keep(demoId('rtn', 4), {
    prompt: 'Compare the quarter with the one before',
    trigger: schedule('FREQ=MONTHLY;INTERVAL=3;BYMONTHDAY=1;BYHOUR=9;BYMINUTE=0', 'America/New_York'),
  });
});

/**
 * `routine` is the same object that the chat holds, and is changed when the run ends. Replacing it
 * on one side only would leave the other with the old status.
 */
interface Run {
  routine: IChatRoutineRef;
  snapshotId: string;
  chatId: string;
  reply: IStoredChatMessage;
}

/** Every run there has been, the newest first. */
let runs: Run[] = [];

// The chats of the first runs are there already, since their file is imported here.
atStart(() => {
  // Chats without a routine are skipped. In the others the second message is taken as the reply,
  // after the instruction, and their routine must have a snapshot already, or reading its id
  // throws.
  runs = listChats().flatMap(({ id: chatId, routine, messages }) => {
    return routine ? { routine, snapshotId: snapshots.get(routine.routineId)!.id, chatId, reply: messages[1] } : [];
  });
});

/**
 * Times and cost come from the reply message. They are read anew on each call, and the finish and
 * the cost are null as long as the message has none.
 */
function toRunVo({ routine, snapshotId, chatId, reply }: Run): IRoutineRunVo {
  const { routineId, runId: id, status } = routine;
  const { createdTime, metadata } = reply;
  const errorMsg = status === RoutineRunStatus.Failed ? { reason: RoutineRunFailReason.RunFail } : null;
  return {
    id,
    routineId,
    snapshotId,
    chatId,
    status,
    errorMsg,
    startedAt: createdTime,
    finishedAt: metadata?.generation?.finalizedAt?.toString() ?? null,
    spent: metadata?.timeCost ?? null,
    createdTime,
  };
}

export const findRoutineConfig = (id: string): IRoutineConfig | undefined => snapshots.get(id)?.config;

/**
 * The copy gets a snapshot id of its own but shares the config object, so a config should be
 * replaced through `keep` and not changed in place. A routine without a config leaves nothing to
 * copy.
 */
export function copyRoutine(id: string, copyId: string) {
  const config = findRoutineConfig(id);
  if (config) keep(copyId, config);
}

/**
 * The frequency has to come first, after an optional `RRULE:`, in upper or lower case.
 * `FREQ=DAILY;BYHOUR=8` passes, while `FREQ=MINUTELY` and `BYHOUR=8;FREQ=DAILY` don't.
 */
const AT_MOST_HOURLY = /^(RRULE:)?FREQ=(HOURLY|DAILY|WEEKLY|MONTHLY|YEARLY)(;|$)/i;
/** How long it takes to ask an app for its events. */
const SUBSCRIBE_MS = 1500;

/**
 * A trigger on events is only delayed, as if an app were being asked; a schedule is answered at
 * once, by its frequency.
 */
async function checkTrigger(trigger: IRoutineTrigger) {
  if (!isRoutineScheduleTrigger(trigger)) return wait(SUBSCRIBE_MS);
  if (AT_MOST_HOURLY.test(trigger.rrule)) return;
  throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'This is no rule for a run every hour or less often');
}

/**
 * Permission for the base is settled before the routine is looked up. The base is compared as
 * well, so a routine can't be reached through the path of another base.
 */
function findRoutine(call: { params: { baseId: string; routineId: string }; session: Session }, action: Action) {
  const { id: baseId } = findPermittedBase(call, action);
  const { routineId } = call.params;
  const node = nodes.filter(isRoutine).find((one) => one.baseId === baseId && one.resourceId === routineId);
  if (!node) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Routine not found');
  return node;
}

function toRoutineVo({ resourceId: id, baseId, resourceMeta }: RoutineNode): IRoutineVo {
  const { name, createdByUser, createdTime, lastModifiedTime } = resourceMeta;
  // A node with a missing or unknown status counts as a draft.
  const status = routineStatusSchema.catch(RoutineStatus.Draft).parse(resourceMeta.status);
  const { id: currentSnapshotId = null, config = null } = snapshots.get(id) ?? {};
  // Only an active routine has a next run, and only when its trigger is a schedule.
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

/**
 * Gives the config if the routine could run with it, and refuses otherwise. A schedule needs
 * nothing more, an event trigger also needs an account.
 */
function findConfig({ resourceId }: RoutineNode): IRoutineConfig {
  const config = findRoutineConfig(resourceId);
  if (!config) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'The routine has no instruction yet');
  if (isRoutineScheduleTrigger(config.trigger) || config.trigger.alias) return config;
  throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'Choose the account to listen with');
}

/** The agent works in a chat of the run, which shows its state. */
function startRun(
  { baseId, resourceId: routineId, resourceMeta }: RoutineNode,
  config: IRoutineConfig,
  userId: string,
) {
  const earlier = listChats().filter(({ routine }) => routine?.routineId === routineId);
  // Comes before anything is created or posted, so a refused start leaves no chat or message
  // behind.
  if (earlier.some(({ routine }) => isRoutineRunInFlight(routine?.status))) {
    throw new Refusal(HttpErrorCode.CONFLICT, 'The routine is running already');
  }
  const runId = generateRoutineRunId();
  const routine = { routineId, runId, status: RoutineRunStatus.Running };
  // Continuing takes the last of the routine's chats in the order of `listChats`. The first run
  // has none to continue, so it gets a new chat in this mode, too.
  const continued = config.chatMode === RoutineChatMode.Continue ? earlier.at(-1) : undefined;
  const chat = continued ?? addChat({ baseId, name: resourceMeta.name, type: ChatType.Routine, createdBy: userId });
  const message = { id: generateChatMessageId(), parts: [{ type: 'text', text: config.prompt }] };
  // Has to come before the record of the run is made, which reads `chat.reply`, and before the
  // message is looked up in the chat.
  const events = post(chat, { message, userId, isSteering: false, isRegeneration: false });
  chat.routine = routine;
  runs.unshift({ routine, snapshotId: snapshots.get(routineId)!.id, chatId: chat.id, reply: chat.reply!.message });
  // Marks the instruction in the chat with the run that it belongs to.
  chat.messages.find(({ id }) => id === message.id)!.metadata = { routine: { runId } };
  // Nobody listens to these events, so they are read and thrown away; the end of the stream is
  // what tells that the run is over. This isn't awaited, so the caller gets the run id while the
  // status is still running.
  void events.pipeTo(new WritableStream()).then(() => {
    const hasFailed = chat.messages.at(-1)?.metadata?.generation?.status === 'failed';
    routine.status = hasFailed ? RoutineRunStatus.Failed : RoutineRunStatus.Success;
  });
  return runId;
}

export const routineAnswers = [
  answer(GetRoutineRoute, (call) => toRoutineVo(findRoutine(call, 'routine|read'))),

  answer(UpdateRoutineRoute, async (call) => {
    const node = findRoutine(call, 'routine|update');
    const { name, config } = call.body;
    // Checked before anything is stored, so a refused trigger leaves the old name in place as
    // well.
    if (config) await checkTrigger(config.trigger);
    if (name) node.resourceMeta.name = name;
    if (config) keep(node.resourceId, config);
    return toRoutineVo(node);
  }),

  answer(ActivateRoutineRoute, (call) => {
    const node = findRoutine(call, 'routine|update');
    // Called for its refusals only: a routine without an instruction or account can't be switched
    // on.
    findConfig(node);
    node.resourceMeta.status = RoutineStatus.Active;
    return toRoutineVo(node);
  }),

  answer(DeactivateRoutineRoute, (call) => {
    const node = findRoutine(call, 'routine|update');
    node.resourceMeta.status = RoutineStatus.Inactive;
    return toRoutineVo(node);
  }),

  answer(GetRoutineRunListRoute, (call) => {
    const { resourceId } = findRoutine(call, 'routine|read');
    // The cursor is the position of the first run to give. With 45 runs and the default of 20, the
    // pages start at 0, 20 and 40, and the third has null as its next cursor, since 60 is past the
    // end. A run that starts between two calls shifts the positions by one.
    const { cursor = '0', take = 20 } = call.query;
    const ofRoutine = runs.filter(({ routine }) => routine.routineId === resourceId);
    const end = Number(cursor) + take;
    return {
      runs: ofRoutine.slice(Number(cursor), end).map(toRunVo),
      nextCursor: end < ofRoutine.length ? String(end) : null,
    };
  }),

  answer(RunNowRoutineRoute, (call): IRunNowRoutineVo => {
    const node = findRoutine(call, 'routine|update');
    const config = findConfig(node);
    // A scheduled routine can be run by hand whatever its status is.
    if (isRoutineScheduleTrigger(config.trigger)) {
      return { outcome: RoutineRunNowOutcome.Run, runId: startRun(node, config, call.session.user.me.id) };
    }
    // An event trigger starts no run here. An inactive routine is answered with the outcome of
    // listening, and an active one is refused.
    if (node.resourceMeta.status !== RoutineStatus.Active) return { outcome: RoutineRunNowOutcome.Listen };
    throw new Refusal(HttpErrorCode.CONFLICT, 'The routine receives its events already');
  }),
];
