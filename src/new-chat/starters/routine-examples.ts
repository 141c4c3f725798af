export const ROUTINE_EXAMPLES = [
  { id: 'mailDigest', emoji: '📥' },
  { id: 'competitors', emoji: '📣' },
  { id: 'priceWatch', emoji: '🛒' },
  { id: 'industryBrief', emoji: '📰' },
  { id: 'weeklyReport', emoji: '📊' },
] as const;

type RoutineExampleId = (typeof ROUTINE_EXAMPLES)[number]['id'];

export const exampleKeys = <Id extends RoutineExampleId>(id: Id) =>
  ({
    title: `routine.examples.${id}.title`,
    subtitle: `routine.examples.${id}.subtitle`,
    prompt: `routine.examples.${id}.prompt`,
  }) as const;
