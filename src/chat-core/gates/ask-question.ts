import { getPiGateDeadline, getPiGateId, type GateDeadline } from './gate';
import { findOpenRequests } from './pinned-parts';
import type { ChatUIMessage } from '../messages/chat-message';
import { tryParseJSON, type JsonRecord } from '../messages/json';
import { getToolPartInfo } from '../messages/tool-part';

export const ASK_USER_QUESTION_TOOL = 'AskUserQuestion';

export interface AskQuestion {
  question: string;
  header?: string;
  options: { label: string }[];
  multiSelect?: boolean;
}

export interface PendingAskQuestion {
  toolCallId: string;
  gateId?: string;
  questions: AskQuestion[];
  deadline?: GateDeadline;
}

const membersOf = (value: unknown) => (value ?? {}) as JsonRecord;
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

function toAskQuestion(raw: unknown, index: number): AskQuestion {
  const { question, header, options, multiSelect } = membersOf(raw);
  return {
    question: textOf(question) || `Question ${index + 1}`,
    header: textOf(header) || undefined,
    options: listOf(options).map((option, at) => ({ label: textOf(membersOf(option).label) || `Option ${at + 1}` })),
    multiSelect: multiSelect === true || undefined,
  };
}

export function parseAskUserQuestionInput(input: unknown): { questions: AskQuestion[] } | null {
  const questions = listOf(tryParseJSON(input)?.questions).map(toAskQuestion);
  return questions.length ? { questions } : null;
}

/** The questions that the user has to answer now, shown as soon as the first one has streamed in. */
export function findPendingAskQuestion(message?: ChatUIMessage | null): PendingAskQuestion | undefined {
  const part = findOpenRequests(message).askQuestion;
  const input = part && parseAskUserQuestionInput(part.input);
  if (!input) return undefined;
  return {
    toolCallId: getToolPartInfo(part).toolCallId,
    gateId: getPiGateId(part),
    questions: input.questions,
    deadline: getPiGateDeadline(part),
  };
}
