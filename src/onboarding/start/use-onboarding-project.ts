import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';

import { sessionSignal } from '@/shell/session/session-signal';

import { ensureOnboardingProject, type ProjectWish } from './onboarding-project';

export type OnboardingProjectState =
  { status: 'loading' } | { status: 'ready'; baseId: string } | { status: 'failed'; error: unknown };

/** The project of a screen: the one that it is given, else one that is asked for at once. */
export function useOnboardingProject({ manual, name }: ProjectWish, givenId?: string) {
  const cache = useQueryClient();
  const [attempt, setAttempt] = useState(0);
  const asked = `${manual} ${attempt} ${name}`;
  const [outcome, setOutcome] = useState<{ asked: string; project: OnboardingProjectState }>();

  useEffect(() => {
    if (givenId) return;
    const session = sessionSignal();
    let isAwaited = true;
    const settle = (project: OnboardingProjectState) => {
      if (isAwaited && !session.aborted) setOutcome({ asked, project });
    };
    ensureOnboardingProject(cache, { manual, name }).then(
      (baseId) => settle({ status: 'ready', baseId }),
      (error) => settle({ status: 'failed', error }),
    );
    return () => void (isAwaited = false);
  }, [cache, givenId, manual, name, asked]);

  const found: OnboardingProjectState = outcome?.asked === asked ? outcome.project : { status: 'loading' };
  const project: OnboardingProjectState = givenId ? { status: 'ready', baseId: givenId } : found;
  return { project, retry: () => setAttempt(attempt + 1) };
}
