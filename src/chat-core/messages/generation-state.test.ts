import type { ChatUIMessage } from './chat-message';
import {
  hasReconciledGenerationReceipt,
  isActiveGenerationMessage,
  isAssistantMessageComplete,
  isFinalizedGenerationMessage,
  needsVisibleRecovery,
} from './generation-state';

const reply = (metadata?: unknown, parts: object[] = []) =>
  ({ id: 'a1', role: 'assistant', parts, metadata }) as ChatUIMessage;
const inState = (status: string, finalizedAt?: unknown) => ({ generation: { status, finalizedAt } });

const predicates = {
  active: isActiveGenerationMessage,
  final: isFinalizedGenerationMessage,
  reconciled: hasReconciledGenerationReceipt,
  complete: isAssistantMessageComplete,
};

test.each([
  ['runs', inState('running'), 'active'],
  ['runs with an empty receipt', inState('running', ''), 'active'],
  ['was closed while it still says running', inState('running', 1), 'final reconciled complete'],
  ['failed on the device', inState('failed'), 'final complete'],
  ['says something new', inState('paused'), 'complete'],
  ['says nothing', undefined, 'complete'],
  ['has no record for metadata', 'running', 'complete'],
])('a reply that %s', (_, metadata, expected) => {
  const given = reply(metadata);
  const holding = Object.entries(predicates).filter(([, holds]) => holds(given));
  expect(holding.map(([name]) => name).join(' ')).toBe(expected);
});

test.each([
  ['nothing', [], true],
  ['the mere beginning of a step', [{ type: 'step-start' }], false],
  ['a growing text', [{ type: 'text', text: 'a', state: 'streaming' }], true],
  ['a finished call', [{ type: 'tool-Bash', state: 'output-available' }], false],
  ['a stopped call', [{ type: 'tool-Bash', state: 'output-error', errorText: 'aborted' }], false],
  ['a refused call, which the agent goes on from', [{ type: 'tool-Bash', state: 'output-denied' }], true],
])('an active reply that holds %s', (_, parts, expected) => {
  expect(needsVisibleRecovery(reply(inState('running'), parts))).toBe(expected);
  expect(needsVisibleRecovery(reply(inState('succeeded'), parts))).toBe(false);
});
