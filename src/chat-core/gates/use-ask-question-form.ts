import { useEffect, useEffectEvent, useState } from 'react';

import { isHandled, updateAnswer, type AskAnswer } from './ask-answer';
import type { AskQuestion } from './ask-question';

/** An answer in the making. `selected` is empty while nothing is chosen and null for a skipped question. */
interface AskDraft {
  selected: string | string[] | null;
  custom: string;
}

interface AskQuestionFormOptions {
  questions: AskQuestion[];
  onSubmit: (answers: AskAnswer[]) => void;
  submitting?: boolean;
  /** A single choice leads on to the next question at once. */
  autoAdvance?: boolean;
  /** How far an earlier form with the same questions had come. */
  progress?: AskFormProgress;
  onProgress?: (progress: AskFormProgress) => void;
}

const EMPTY_DRAFT: AskDraft = { selected: '', custom: '' };
const SKIPPED: AskAnswer = { selected: null, custom: null };

/** A form begins anew when it gets other questions. */
const startForm = (identity: string) => ({
  identity,
  index: 0,
  /** 1 after a step forward, -1 after one back. */
  direction: 0,
  customOpen: false,
  drafts: {} as Record<number, AskDraft>,
});

export type AskFormProgress = ReturnType<typeof startForm>;

/** With a single choice, a typed answer takes the place of the chosen option. */
function toAnswer({ multiSelect }: AskQuestion, { selected, custom }: AskDraft = EMPTY_DRAFT): AskAnswer {
  return { selected: multiSelect || !custom ? selected : null, custom: custom || null };
}

/** The questions of the agent as a form of one page each. */
export function useAskQuestionForm(options: AskQuestionFormOptions) {
  const { questions, onSubmit, submitting = false, autoAdvance, progress, onProgress } = options;
  const identity = questions.map(({ question }) => question).join('\0');
  const [form, setForm] = useState(() => progress ?? startForm(identity));
  if (form.identity !== identity) setForm(startForm(identity));
  const tellProgress = useEffectEvent(() => onProgress?.(form));
  useEffect(() => tellProgress(), [form]);

  const { index, direction, customOpen, drafts } = form;
  const total = questions.length;
  const question: AskQuestion | undefined = questions[index];
  const draft = drafts[index] ?? EMPTY_DRAFT;
  const results = questions.map((one, at) => toAnswer(one, drafts[at]));
  const handled = isHandled(results[index]);
  const isLast = index >= total - 1;

  const change = (members: Partial<typeof form>) => setForm((last) => ({ ...last, ...members }));
  const changeDraft = (members: Partial<AskDraft>) =>
    setForm((last) => {
      const changed = { ...EMPTY_DRAFT, ...last.drafts[index], ...members };
      return { ...last, drafts: { ...last.drafts, [index]: changed } };
    });

  const goTo = (page: number) => {
    const target = Math.max(0, Math.min(page, total - 1));
    change({ index: target, direction: Math.sign(target - index), customOpen: false });
  };
  const submit = (answers: AskAnswer[]) => {
    if (!submitting) onSubmit(answers);
  };
  const advance = (answers: AskAnswer[]) => (isLast ? submit(answers) : goTo(index + 1));
  /** The state holds a new answer only from the next render on. */
  const advanceWith = (answer: AskAnswer) => advance(updateAnswer(results, answer, index));

  const select = (label: string) => {
    if (!question) return;
    if (question.multiSelect) {
      const chosen = Array.isArray(draft.selected) ? draft.selected : [];
      const others = chosen.filter((option) => option !== label);
      changeDraft({ selected: others.length < chosen.length ? others : [...chosen, label] });
    } else if (autoAdvance) {
      changeDraft({ selected: label });
      advanceWith({ selected: label, custom: null });
    } else {
      changeDraft({ selected: draft.selected === label ? '' : label });
    }
  };

  return {
    index,
    direction,
    total,
    question,
    isFirst: index === 0,
    isLast,
    results,
    result: results[index],
    handled,
    isSelected: (label: string) =>
      Array.isArray(draft.selected) ? draft.selected.includes(label) : draft.selected === label,
    select,
    custom: draft.custom,
    setCustom: (custom: string) => changeDraft({ custom }),
    customOpen,
    setCustomOpen: (open: boolean) => change({ customOpen: open }),
    toggleCustom: () => change({ customOpen: !customOpen }),
    goTo,
    prev: () => goTo(index - 1),
    next: () => {
      if (handled) advance(results);
    },
    skip: () => {
      changeDraft({ selected: null, custom: '' });
      advanceWith(SKIPPED);
    },
    submit: () => submit(results),
    submitting,
  };
}

export type AskQuestionFormState = ReturnType<typeof useAskQuestionForm>;
