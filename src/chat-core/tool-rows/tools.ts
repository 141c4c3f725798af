import { tryParseJSON } from '../messages/json';

/** The kinds of icon that a row may have. */
export type ToolIcon =
  'terminal' | 'file' | 'files' | 'folder' | 'search' | 'web' | 'skill' | 'agent' | 'question' | 'scrape' | 'wrench';

/** How the row of a tool's call begins. */
interface ToolLook {
  icon: ToolIcon;
  /** What this client draws, which has more icons than there are kinds. */
  glyph: ToolGlyph;
  /** A text of "chat.tools" that stands in the place of the tool's name. */
  title?: 'presentFiles' | 'asked' | 'scrape' | 'skill';
  /** The input that tells best what a call is about: the first of these that holds a text. */
  summary?: string[];
}

export type ToolGlyph =
  | 'book'
  | 'download'
  | 'folder'
  | 'globe'
  | 'key'
  | 'newFile'
  | 'pencil'
  | 'plug'
  | 'question'
  | 'robot'
  | 'scan'
  | 'search'
  | 'searchText'
  | 'sheet'
  | 'sparkles'
  | 'terminal'
  | 'wrench';

const TOOLS = new Map<string, ToolLook>([
  ['Bash', { icon: 'terminal', glyph: 'terminal' }],
  ['Read', { icon: 'file', glyph: 'book', summary: ['file_path', 'path'] }],
  ['Write', { icon: 'file', glyph: 'newFile', summary: ['file_path', 'path'] }],
  ['Edit', { icon: 'file', glyph: 'pencil', summary: ['file_path', 'path'] }],
  ['Ls', { icon: 'folder', glyph: 'folder', summary: ['path'] }],
  ['Glob', { icon: 'search', glyph: 'scan', summary: ['pattern'] }],
  ['Grep', { icon: 'search', glyph: 'searchText', summary: ['pattern'] }],
  ['Find', { icon: 'search', glyph: 'scan', summary: ['pattern', 'query'] }],
  ['WebSearch', { icon: 'web', glyph: 'search', summary: ['query'] }],
  ['WebFetch', { icon: 'web', glyph: 'globe', summary: ['url'] }],
  ['ActivateSkill', { icon: 'skill', glyph: 'sparkles', title: 'skill', summary: ['name'] }],
  ['Agent', { icon: 'agent', glyph: 'robot', summary: ['description'] }],
  ['Task', { icon: 'agent', glyph: 'robot', summary: ['description'] }],
  ['AskUserQuestion', { icon: 'question', glyph: 'question' }],
  ['ConnectIntegration', { icon: 'wrench', glyph: 'plug' }],
  ['PickGoogleSheet', { icon: 'wrench', glyph: 'sheet' }],
  ['RequestCredential', { icon: 'wrench', glyph: 'key' }],
]);

const OTHER_TOOL: ToolLook = { icon: 'wrench', glyph: 'wrench' };

/** Calls that are told by what they did, whichever tool it was. */
const PRESENTED: ToolLook = { icon: 'files', glyph: 'download', title: 'presentFiles' };
const ASKED: ToolLook = { icon: 'question', glyph: 'question', title: 'asked' };
const SCRAPED: ToolLook = { icon: 'scrape', glyph: 'scan', title: 'scrape' };

interface Call {
  toolName: string;
  presented?: unknown;
  ask?: unknown;
  scrape?: unknown;
}

export function toolLook({ toolName, presented, ask, scrape }: Call): ToolLook {
  if (presented) return PRESENTED;
  if (ask) return ASKED;
  return scrape ? SCRAPED : (TOOLS.get(toolName) ?? OTHER_TOOL);
}

export const toolIcon = (call: Call): ToolIcon => toolLook(call).icon;

const MAX_LINE = 80;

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
  describeInput(input, TOOLS.get(toolName)?.summary ?? []);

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
