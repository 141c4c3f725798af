import type { AskQuestion } from './ask-question';

/** The user's answer to one question. With both members null the user chose to skip it. */
export interface AskAnswer {
  selected: string | string[] | null;
  custom: string | null;
}

const isSkipped = ({ selected, custom }: AskAnswer) => selected === null && custom === null;

/** Whether the user is done with the question. */
export const isHandled = (answer?: AskAnswer): boolean =>
  !!answer && (isSkipped(answer) || !!answer.selected?.length || !!answer.custom);

export function updateAnswer(answers: AskAnswer[], answer: AskAnswer, position: number): AskAnswer[] {
  const updated = [...answers];
  updated[position] = answer;
  return updated;
}

/** The answer as one text. Empty for a skipped question, and undefined for one without an answer. */
function answerText(answer?: AskAnswer): string | undefined {
  if (!answer) return undefined;
  const { selected, custom } = answer;
  if (!selected && !custom && !isSkipped(answer)) return undefined;
  return [Array.isArray(selected) ? selected.join(', ') : selected, custom].filter(Boolean).join(' / ');
}

/** What goes back to the agent. */
export function buildAskAnswers(questions: AskQuestion[], answers: AskAnswer[]) {
  const texts = questions.flatMap(({ question }, index) => {
    const text = answerText(answers[index]);
    return text === undefined ? [] : [[question, text] as const];
  });
  return { questions, answers: Object.fromEntries(texts) };
}
