import { useEffect, useState } from 'react';

import { changeOnboardingDraft, readOnboardingDraft } from '../onboarding-draft';
import { restoreForm, type ScenarioForm } from '../scenarios/scenario-form';
import type { ScenarioId } from '../scenarios/scenarios';

type Answers = Omit<ScenarioForm, 'promptOverride'>;

/** The answers of one form, as they were left the last time. Each change is kept at once. */
export function useScenarioForm(scenario: ScenarioId) {
  const [answers, setAnswers] = useState<Answers>(() => restoreForm(readOnboardingDraft().forms?.[scenario]));
  const [promptOverride, setPromptOverride] = useState<string>();

  useEffect(
    () => changeOnboardingDraft({ scenario, forms: { ...readOnboardingDraft().forms, [scenario]: answers } }),
    [scenario, answers],
  );

  const form: ScenarioForm = { ...answers, promptOverride };
  return {
    form,
    /** The request is written anew from the answers. */
    answer: (change: (answers: Answers) => Partial<Answers>) => {
      setAnswers((now) => ({ ...now, ...change(now) }));
      setPromptOverride(undefined);
    },
    editPrompt: setPromptOverride,
  };
}
