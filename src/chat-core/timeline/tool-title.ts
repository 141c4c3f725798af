import { tryParseJSON } from '../messages/json';

const MAX_LINE = 80;

/** The input that tells best what a call is about, by tool: the first of these that holds a text. */
const SUMMARY_KEYS = new Map([
  ['Read', ['file_path', 'path']],
  ['Write', ['file_path', 'path']],
  ['Edit', ['file_path', 'path']],
  ['Ls', ['path']],
  ['Glob', ['pattern']],
  ['Grep', ['pattern']],
  ['Find', ['pattern', 'query']],
  ['WebSearch', ['query']],
  ['WebFetch', ['url']],
  ['ActivateSkill', ['name']],
  ['Agent', ['description']],
  ['Task', ['description']],
]);

function firstLine(text: string): string {
  const [line] = text.trim().split(/\r?\n/);
  return line.length > MAX_LINE ? `${line.slice(0, MAX_LINE)}…` : line;
}

/** The first line of the first of these inputs that holds more than blanks. */
function describeInput(input: unknown, keys: string[]): string | undefined {
  const values = tryParseJSON(input);
  const text = keys.map((key) => values?.[key]).find((value) => typeof value === 'string' && value.trim());
  return text === undefined ? undefined : firstLine(text as string);
}

export const describeToolInput = (toolName: string, input: unknown): string | undefined =>
  describeInput(input, SUMMARY_KEYS.get(toolName) ?? []);

/** What a shell call is there for, else what it runs. */
export const describeShellCall = (input: unknown): string | undefined =>
  describeInput(input, ['description', 'command']);

export function humanizeToolName(name: string): string {
  const words = name
    .replace(/[-_]+/g, ' ')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .trim();
  return words.charAt(0).toUpperCase() + words.slice(1);
}
