import { usePrefs } from '@/shell/prefs';
import { type Prefs } from '@/shell/prefs/default-prefs';

type OnboardingDraft = NonNullable<Prefs['onboardingDraft']>;

/** What was typed on the onboarding's screens and is not sent yet. */
export const readOnboardingDraft = (): OnboardingDraft => usePrefs.getState().onboardingDraft ?? {};

export const changeOnboardingDraft = (change: OnboardingDraft) =>
  usePrefs.getState().setOnboardingDraft({ forms: {}, ...readOnboardingDraft(), ...change });

/** Keeps the text of the hub's composer. */
export function keepCustomText(custom: string) {
  if (custom !== (readOnboardingDraft().custom ?? '')) changeOnboardingDraft({ custom });
}
