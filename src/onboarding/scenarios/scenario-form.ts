export const RESEARCH_FOCUS = ['product', 'pricing', 'marketing', 'trends'] as const;
export const WORK_CASES = ['customer', 'delivery', 'payments', 'other'] as const;

/** An outside service whose data the request is about. */
export interface ScenarioApp {
  /** The slug of the service; the id of the source while no service is known for it. */
  key: string;
  name: string;
  /** By which the agent reaches the service, once it is connected. */
  skill?: string;
}

/** What the user answered in the form of one scenario. */
export interface ScenarioForm {
  text: string;
  target: string;
  focus: (typeof RESEARCH_FOCUS)[number][];
  workCase: (typeof WORK_CASES)[number];
  apps: ScenarioApp[];
  /** The whole request in the user's own words. */
  promptOverride?: string;
}

export const blankForm = (): ScenarioForm => ({
  text: '',
  target: '',
  focus: ['product', 'pricing'],
  workCase: 'customer',
  apps: [],
});

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);

function restoreApps(apps: unknown[]): ScenarioApp[] {
  return apps.flatMap((app) => {
    const { key, name, skill } = Object(app);
    return typeof key === 'string' && typeof name === 'string' ? [{ key, name, skill: textOf(skill) }] : [];
  });
}

/** The answers as they were stored, maybe by another version: what makes no sense is blank. */
export function restoreForm(stored: unknown): ScenarioForm {
  const { text, target, focus, workCase, apps } = Object(stored);
  const blank = blankForm();
  return {
    text: textOf(text) ?? blank.text,
    target: textOf(target) ?? blank.target,
    focus: Array.isArray(focus) ? RESEARCH_FOCUS.filter((value) => focus.includes(value)) : blank.focus,
    workCase: WORK_CASES.find((value) => value === workCase) ?? blank.workCase,
    apps: Array.isArray(apps) ? restoreApps(apps) : blank.apps,
  };
}

/** Whether there is anything to begin with. */
export function canStart({ promptOverride, text, apps }: ScenarioForm, fileCount: number): boolean {
  if (promptOverride !== undefined) return promptOverride.trim() !== '';
  return text.trim() !== '' || fileCount > 0 || apps.length > 0;
}
