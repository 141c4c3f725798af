import type { ToolRowInfo } from '../timeline/tool-row';

export type ToolIcon =
  'terminal' | 'file' | 'files' | 'folder' | 'search' | 'web' | 'skill' | 'agent' | 'question' | 'scrape' | 'wrench';

const TOOL_ICONS = new Map<string, ToolIcon>([
  ['Bash', 'terminal'],
  ['Read', 'file'],
  ['Write', 'file'],
  ['Edit', 'file'],
  ['Ls', 'folder'],
  ['Glob', 'search'],
  ['Grep', 'search'],
  ['Find', 'search'],
  ['WebSearch', 'web'],
  ['WebFetch', 'web'],
  ['ActivateSkill', 'skill'],
  ['Agent', 'agent'],
  ['Task', 'agent'],
  ['AskUserQuestion', 'question'],
]);

export function toolIcon({ toolName, presented, ask, scrape }: ToolRowInfo): ToolIcon {
  if (presented) return 'files';
  if (ask) return 'question';
  if (scrape) return 'scrape';
  return TOOL_ICONS.get(toolName) ?? 'wrench';
}
