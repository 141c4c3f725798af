import { useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { IRoutineVo } from '@/api/routine/routine';
import type { IRoutineConfig } from '@/api/routine/routine-config';
import { showAlert } from '@/device/alert';
import { alertFailure } from '@/shell/alert-failure';
import { signedInId } from '@/shell/session/signed-in-id';

import type { RoutineActions } from './use-routine-actions';

/** Gives what is to be another, made of what the server has by then. */
export type ConfigChange = (now: IRoutineConfig) => Partial<IRoutineConfig>;

/**
 * Changes a routine, one step after another: each is built on what the server gave back for the one before it, so none
 * brings back what another has replaced. All of it goes on when the screen has gone. Each step tells whether it worked, and
 * the user, if not.
 */
export function useRoutineChanges(name: string, config: IRoutineConfig, actions: RoutineActions) {
  const { t } = useTranslation();
  const saved = useRef({ name, config });
  useLayoutEffect(() => {
    saved.current = { name, config };
  }, [name, config]);
  const lastStep = useRef<Promise<unknown>>(Promise.resolve());

  const [user] = useState(signedInId);
  const isGone = () => signedInId() !== user;

  const take = (record: IRoutineVo, sent: IRoutineConfig) => {
    saved.current = { name: record.name, config: record.config ?? sent };
  };

  /** What failed without an answer may have been saved, and a colleague may have changed it: the next step keeps both. */
  const catchUp = async () => {
    const record = isGone() ? undefined : await actions.getRecord().catch(() => undefined);
    if (record) take(record, saved.current.config);
  };

  const inTurn = async (step: () => Promise<boolean>): Promise<boolean> => {
    const turn = lastStep.current.then(async () => {
      if (isGone()) return false;
      try {
        return await step();
      } catch (error) {
        alertFailure(error);
        return false;
      }
    });
    lastStep.current = turn.then((hasWorked) => (hasWorked ? undefined : catchUp()));
    return turn;
  };

  const hasPrompt = ({ prompt }: IRoutineConfig) => {
    if (!prompt.trim()) showAlert(t('routine.title'), t('routine.needsPrompt'));
    return Boolean(prompt.trim());
  };

  return {
    rename: async (newName: string) =>
      inTurn(async () => {
        if (newName !== saved.current.name) take(await actions.rename(newName), saved.current.config);
        return true;
      }),

    save: async (change: ConfigChange) => {
      // All of the configuration is sent, and a colleague may have changed it since it was read.
      lastStep.current = lastStep.current.then(catchUp);
      return inTurn(async () => {
        const next = { ...saved.current.config, ...change(saved.current.config) };
        if (JSON.stringify(next) === JSON.stringify(saved.current.config)) return true;
        if (!hasPrompt(next)) return false;
        take(await actions.saveConfig(next), next);
        return true;
      });
    },

    /** Does something with a routine that knows what to do; what makes it run names the prompt that the user sees. */
    act: async (action: () => Promise<unknown>, prompt?: string) =>
      inTurn(async () => {
        if (!hasPrompt(saved.current.config)) return false;
        // That prompt could not be saved, as the user has been told, and an older one must not run.
        if (prompt !== undefined && prompt.trim() !== saved.current.config.prompt.trim()) return false;
        await action();
        return true;
      }),
  };
}
