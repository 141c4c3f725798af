import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';

import { CredentialResourceType } from '@/api/credential/credential-type';
import {
  type IRoutineTrigger,
  isRoutineConnectorEventTrigger,
  isRoutineScheduleTrigger,
  RoutineTriggerType,
} from '@/api/routine/routine-trigger';
import { useResourceCredentials } from '@/data/credentials';
import { showAlert } from '@/device/alert';
import { resolveDeviceTimeZone } from '@/shell/device-time-zone';
import { useStableHandler } from '@/ui/use-stable-handler';

import { changedParams, type EventDraft, findGap, missingParams, sameDraft } from './event-draft';
import { useSelectedEventType } from './event-types';
import { useEdit } from '../use-edit';
import type { RoutineContent, SaveTrigger } from '../use-routine-changes';

interface EventEdit {
  draft: EventDraft;
  /** The choices that the user has made, and not those that were there before. */
  choices: EventDraft;
  /** A new choice has cleared what was set up after it. */
  isReset: boolean;
}

/**
 * Makes the wanted trigger of the one that the server has, where a colleague may have made other choices for the same event.
 * If they have chosen another trigger, that one stays, unless the user has chosen the event, too.
 */
function applyEdit({ draft, choices }: EventEdit, now: IRoutineTrigger): IRoutineTrigger {
  const { toolkit = '', eventType = '', alias, eventConfig = {} } = draft;
  if (isRoutineConnectorEventTrigger(now) && now.eventType === eventType) {
    return { ...now, ...choices, eventConfig: { ...now.eventConfig, ...choices.eventConfig } };
  }
  if (draft.eventType !== choices.eventType) return now;
  const timezone = now.timezone || resolveDeviceTimeZone();
  return { toolkit, eventType, alias, eventConfig, type: RoutineTriggerType.ConnectorEvent, timezone };
}

const isSameTrigger = (one: IRoutineTrigger, other: IRoutineTrigger): boolean =>
  one === other ||
  (isRoutineConnectorEventTrigger(one) && isRoutineConnectorEventTrigger(other) && sameDraft(one, other));

/** What a row of the card says while nothing is chosen there. */
const GAP_TEXTS = {
  app: 'selectApp',
  event: 'selectEvent',
  account: 'selectAccount',
  parameters: 'paramsMissing',
  trigger: 'draftHint',
} as const;

/**
 * The event that starts a routine: the saved one, or what the user chooses in its place. That is saved as soon as it is
 * complete, and stays until the server has it.
 */
export function useEventDraft(
  routineId: string,
  { prompt, trigger }: RoutineContent,
  save: SaveTrigger,
  isEditable: boolean,
) {
  const { t } = useTranslation();
  const saved: EventDraft = isRoutineConnectorEventTrigger(trigger) ? trigger : {};
  const { edit, saving, isSaving, hasFailed, set, send } = useEdit<EventEdit>();
  // An edit that changes nothing is over, also where no answer has said that the server has it.
  if (edit && !isSaving && isSameTrigger(applyEdit(edit, trigger), trigger)) set();
  const shown = (isEditable && edit?.draft) || saved;
  const isShown = Boolean((isEditable && edit) || saved.toolkit);

  const eventType = useSelectedEventType(shown.toolkit, shown.eventType);
  const credentials = useResourceCredentials(CredentialResourceType.Routine, isEditable && isShown ? routineId : '');
  const gap = findGap(shown, eventType, credentials.data?.grants ?? []);

  const commit = useStableHandler(
    async () => saving ?? (!edit || send(edit, async () => save((now) => applyEdit(edit, now)))),
  );
  // After a failure the user has to ask again.
  useEffect(() => {
    if (edit && !gap && !hasFailed) void commit();
  }, [edit, gap, hasFailed, commit]);
  // Without a prompt no trigger can be saved, so the first one is worth another attempt.
  const hasPrompt = prompt.trim() !== '';
  const tryAgain = useStableHandler(() => hasFailed && !gap && void commit());
  useEffect(() => {
    if (hasPrompt) tryAgain();
  }, [hasPrompt, tryAgain]);

  return {
    shown,
    /** The routine waits for an event, or is about to. */
    isShown,
    eventType,
    credentials,
    isUnfinished: Boolean(edit && gap),
    hasFailed,
    isReset: edit?.isReset,
    /** Tells whether the server has the event, and the user, what is still to be chosen. */
    commit: async () => {
      if (!edit || !gap) return commit();
      const count = missingParams(eventType, shown.eventConfig).length;
      showAlert(t(`routine.event.${gap}`), t(`routine.event.${GAP_TEXTS[gap]}`, { count }));
      return false;
    },
    change: (choices: EventDraft, clears = false) => {
      const draft = { ...shown, ...choices };
      const params = changedParams(shown.eventConfig, draft.eventConfig);
      const eventConfig = { ...edit?.choices.eventConfig, ...params };
      const isReset = clears || edit?.isReset === true;
      set({ draft, choices: { ...edit?.choices, ...choices, eventConfig }, isReset });
    },
    drop: () => {
      // The event is on its way, and the server may have saved it by now. So the former trigger is saved again.
      if (isSaving) void save((now) => (isRoutineScheduleTrigger(now) ? now : trigger));
      set();
    },
  };
}

export type EventDraftState = ReturnType<typeof useEventDraft>;
