/*
 * Checks that scrape calls are recognised from shell commands and from tools of their own, that
 * results are read out of several output shapes, and that labels and credits are formatted. The
 * calls pass through getToolPartInfo first, as describeScrapeCall takes its result.
 */
import { describeScrapeCall, formatCredits, scrapeCallLabel } from './scrape-call';
import type { ToolPart } from '../messages/chat-message';
import { getToolPartInfo } from '../messages/tool-part';

const describeCall = (toolName: string, input: unknown, output?: unknown) =>
  describeScrapeCall(getToolPartInfo({ type: `tool-${toolName}`, toolCallId: 'c1', input, output } as ToolPart));

// An absent endpoint is undefined in the result, which toEqual treats like a missing member.
test.each([
  ["cd /tmp && orvane scrape run --endpoint-id 'a b' --limit 5", { kind: 'run', endpoint: 'a b' }],
  ['(orvane  scrape status --endpoint-id=shop.items )', { kind: 'status', endpoint: 'shop.items' }],
  ['orvane scrape run --endpoint-id=""', { kind: 'run' }],
  ['myorvane scrape run', undefined],
  ['orvane scrape runs', undefined],
  ['ls', undefined],
])('the command %s', (command, expected) => {
  expect(describeCall('Bash', { command })).toEqual(expected);
});

test.each([
  ['scrape', { endpoint: 'e1' }, { kind: 'run', endpoint: 'e1' }],
  ['scrape-status', '{"endpoint":" "}', { kind: 'status' }],
  ['Read', { endpoint: 'e1' }, undefined],
])('the tool %s with %j', (tool, input, expected) => {
  expect(describeCall(tool, input)).toEqual(expected);
});

// The plain row drops zero credits and a pending that is text, while its e2 replaces the requested
// e1. In the row without JSON the closing brace comes first, so the slice between the braces is
// empty.
test.each([
  ['with log lines', { stdout: 'start\n{"credits":0.5,"pending":true}\ndone' }, { credits: 0.5, pending: true }],
  ['plain', { endpoint: 'e2', name: 'Posts', credits: 0, pending: 'true' }, { endpoint: 'e2', name: 'Posts' }],
  ['as text', '{"source":" Web ","error":"no access"}', { source: ' Web ', error: 'no access' }],
  ['without JSON', '} not {', {}],
  ['not there yet', undefined, {}],
])('a result %s', (_, output, expected) => {
  expect(describeCall('scrape', { endpoint: 'e1' }, output)).toEqual({ kind: 'run', endpoint: 'e1', ...expected });
});

test.each([
  [{ source: 'Web', name: 'Posts', endpoint: 'e1' }, 'Web · Posts'],
  [{ source: 'Web', endpoint: 'e1' }, 'Web'],
  [{ endpoint: 'e1' }, 'e1'],
  [{}, undefined],
])('the label of %j: %s', (call, expected) => {
  expect(scrapeCallLabel({ kind: 'run', ...call })).toBe(expected);
});

// For example, 0.0004 becomes 0.000 at three decimals, and the conversion to a number leaves 0.
test('credits have no more decimals than they need', () => {
  expect([1.5, 2, 0.125, 0.0004, 100].map(formatCredits)).toEqual(['1.5', '2', '0.125', '0', '100']);
});
