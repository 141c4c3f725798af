import type { ChatPart, ToolPart } from './chat-message';

/** The error text that the server stores with a call that the user stopped. */
export const ABORTED = 'aborted';

export interface ToolPartInfo {
  toolCallId: string;
  toolName: string;
  state: ToolPart['state'];
  input?: unknown;
  output?: unknown;
  errorText?: string;
  isRunning: boolean;
  isError: boolean;
  isAborted: boolean;
}

export interface PartState {
  state: unknown;
  isLoading: boolean;
  isAborted: boolean;
  hasError: boolean;
  isDenied: boolean;
  isComplete: boolean;
  input?: unknown;
  output?: unknown;
  errorText?: string;
  toolName: string;
}

interface CallState {
  state?: unknown;
  errorText?: string;
}

const isRunning = ({ state }: CallState) => state === 'input-streaming' || state === 'input-available';
const hasFailed = ({ state }: CallState) => state === 'output-error';
const isAborted = (part: CallState) => hasFailed(part) && part.errorText === ABORTED;

export const isToolPart = (part: ChatPart): part is Exclude<ToolPart, { type: 'dynamic-tool' }> =>
  part.type.startsWith('tool-');

export const isToolLikePart = (part: ChatPart): part is ToolPart => part.type === 'dynamic-tool' || isToolPart(part);

export const isToolPending = (part: ToolPart): boolean => isRunning(part);

/** The name of the tool in the type of the part. Null for dynamic tools, whose type has no name. */
export const resolveToolName = (part: ChatPart): string | null =>
  isToolPart(part) ? part.type.slice('tool-'.length) : null;

function nameOf(part: ToolPart): string {
  if (part.type !== 'dynamic-tool') return part.type.slice('tool-'.length);
  return typeof part.toolName === 'string' ? part.toolName : 'tool';
}

export function getToolPartInfo(part: ToolPart, index = 0): ToolPartInfo {
  const { type, toolCallId = `${type}-${index}`, state = 'input-available', input, output, errorText } = part;
  return {
    toolCallId,
    toolName: nameOf(part),
    state,
    input,
    output,
    errorText,
    isRunning: isRunning({ state }),
    isError: hasFailed(part) && !isAborted(part),
    isAborted: isAborted(part),
  };
}

/** The state of a part. Null for a part without one, which tells nothing about its call. */
export function getPartState(value: unknown): PartState | null {
  if (typeof value !== 'object' || value === null || !('state' in value)) return null;
  const part = value as ToolPart;
  return {
    state: part.state,
    isLoading: isRunning(part),
    isAborted: isAborted(part),
    hasError: hasFailed(part) && !isAborted(part),
    isDenied: part.state === 'output-denied',
    isComplete: part.state === 'output-available',
    input: part.input,
    output: part.output,
    errorText: part.errorText,
    toolName: ('toolName' in part && part.toolName) || part.type,
  };
}
