import { parseSkillBlock, type SkillBlock } from './skill-block';
import { formatJson } from '../messages/display-text';
import { tryParseJSON } from '../messages/json';
import type { ToolRowInfo } from '../timeline/tool-row';

export const ACTIVATE_SKILL_TOOL = 'ActivateSkill';

/** What a row shows when it is opened. */
export type ToolBody =
  | { kind: 'none' }
  | ({ kind: 'ask' } & NonNullable<ToolRowInfo['ask']>)
  | { kind: 'shell'; command?: string; output?: string; failed: boolean }
  | ({ kind: 'skill' } & SkillBlock)
  | { kind: 'io'; input?: string; output?: string; error?: string };

const hasFailed = ({ isError, isAborted }: ToolRowInfo) => isError || isAborted;

function describeShellOutput({ output, isError, errorText }: ToolRowInfo): string | undefined {
  const said: unknown = output ?? ((isError && errorText) || undefined);
  return said === undefined || typeof said === 'string' ? said : formatJson(said);
}

function describeShell(row: ToolRowInfo): ToolBody {
  const command = tryParseJSON(row.input)?.command;
  return {
    kind: 'shell',
    command: typeof command === 'string' ? command : undefined,
    output: describeShellOutput(row),
    failed: hasFailed(row),
  };
}

function describeSkill(row: ToolRowInfo): ToolBody {
  const block = typeof row.output === 'string' && !hasFailed(row) ? parseSkillBlock(row.output) : undefined;
  return block ? { kind: 'skill', ...block } : { kind: 'none' };
}

function describeInputAndOutput(row: ToolRowInfo): ToolBody {
  const failed = hasFailed(row);
  return {
    kind: 'io',
    input: formatJson(row.input) || undefined,
    output: failed || row.output === undefined ? undefined : formatJson(row.output),
    error: failed ? formatJson(row.errorText, Infinity) : undefined,
  };
}

export function describeToolBody(row: ToolRowInfo): ToolBody {
  // The files have a card of their own.
  if (row.presented) return { kind: 'none' };
  if (row.ask) return { kind: 'ask', ...row.ask };
  if (row.toolName === 'Bash') return describeShell(row);
  return row.toolName === ACTIVATE_SKILL_TOOL ? describeSkill(row) : describeInputAndOutput(row);
}
