import { buildAskAnswers, isHandled, type AskAnswer } from './ask-answer';
import { resolveAskOutcomes, resolveAskQuestionOutcomes } from './ask-outcome';
import { findPendingAskQuestion, parseAskUserQuestionInput, type AskQuestion } from './ask-question';
import type { ChatPart } from '../messages/chat-message';

const ask = (...questions: string[]): AskQuestion[] => questions.map((question) => ({ question, options: [] }));

test('gaps in the questions are numbered', () => {
  const input = {
    questions: [
      {},
      { question: ' ', multiSelect: 'true', options: [{}, { label: ' B ' }] },
      { question: 'Q', header: ' H ', multiSelect: true },
    ],
  };
  const questions = [
    { question: 'Question 1', options: [] },
    { question: 'Question 2', options: [{ label: 'Option 1' }, { label: 'B' }] },
    { question: 'Q', header: 'H', options: [], multiSelect: true },
  ];
  expect(parseAskUserQuestionInput(JSON.stringify(input))).toEqual({ questions });
});

test.each([{ questions: [] }, { questions: 'Q' }, '{"questions":[{"ques', undefined])('no questions in %j', (input) => {
  expect(parseAskUserQuestionInput(input)).toBeNull();
});

test('questions show while they stream in', () => {
  const part = { type: 'tool-AskUserQuestion', state: 'input-streaming', input: { questions: ask('Color') } };
  const pi = { gateId: 'g1', timeoutMs: 5, expiresAt: 9 };
  const find = (more: object) =>
    findPendingAskQuestion({ id: 'a1', role: 'assistant', parts: [{ ...part, ...more } as ChatPart] });
  expect(find({})).toEqual({ toolCallId: 'tool-AskUserQuestion-0', questions: ask('Color') });
  expect(find({ toolCallId: 'c1', callProviderMetadata: { pi } })).toEqual({
    toolCallId: 'c1',
    gateId: 'g1',
    questions: ask('Color'),
    deadline: { timeoutMs: 5, expiresAt: 9 },
  });
  expect(find({ input: { questions: [] } })).toBeUndefined();
});

test.each<[AskAnswer | undefined, string | undefined, boolean]>([
  [{ selected: 'A', custom: null }, 'A', true],
  [{ selected: ['A', 'B'], custom: 'C' }, 'A, B / C', true],
  [{ selected: null, custom: 'C' }, 'C', true],
  [{ selected: null, custom: null }, '', true],
  [{ selected: [], custom: null }, '', false],
  // Chosen and then taken back: the typed text is all there is.
  [{ selected: [], custom: 'C' }, 'C', true],
  [{ selected: '', custom: null }, undefined, false],
  [undefined, undefined, false],
])('the answer %j is sent as %j, done: %s', (answer, text, handled) => {
  const questions = ask('Color');
  const sent = buildAskAnswers(questions, answer ? [answer] : []);
  expect(sent).toEqual({ questions, answers: text === undefined ? {} : { Color: text } });
  expect(isHandled(answer)).toBe(handled);
});

describe('outcomes', () => {
  const questions = ask('Color', 'Size', 'constructor');
  const answers = { Color: ['Red', 'Blue'], Size: '' };
  const sentence = (list: string) =>
    `User has answered your questions: ${list}. You can now continue with the user's answers in mind.`;

  test.each([
    ['no result yet', undefined, ['pending', 'pending', 'pending']],
    ['a full result', { answers }, ['answered', 'skipped', 'notSelected']],
    ['a cancelled one', JSON.stringify({ answers, cancelled: true }), ['answered', 'skipped', 'cancelled']],
    ['one that ran out', { answers, cancelled: true, timedOut: true }, ['answered', 'skipped', 'timedOut']],
    ['a sentence', sentence('"Size"="L", "constructor"="x"'), ['notSelected', 'answered', 'answered']],
    ['a sentence over two lines', sentence('"Color"="x",\n"Size"="L"'), ['notSelected', 'notSelected', 'notSelected']],
  ])('of %s', (_, output, expected) => {
    expect(resolveAskQuestionOutcomes(questions, output).map(({ kind }) => kind)).toEqual(expected);
  });

  test.each([
    ['two lines and quotation marks', 'say "A",\n"B"'],
    ['what looks like an answer itself', '"Size"="L"'],
  ])('of a sentence with a typed answer of %s', (_, typed) => {
    const output = sentence(`"Color"="${typed}", "Which "one"?"="That", "Size"="M"`);
    expect(resolveAskOutcomes(ask('Color', 'Which "one"?', 'Size'), output)).toEqual([typed, 'That', 'M']);
  });

  test('with their texts and the time that ran out', () => {
    expect(resolveAskOutcomes(questions, { answers })).toEqual(['Red, Blue', '', '']);
    const output = { cancelled: true, timedOut: true, timeoutMs: 60000 };
    expect(resolveAskQuestionOutcomes(ask('Color'), output)).toEqual([{ kind: 'timedOut', timeoutMs: 60000 }]);
  });
});
