import type { ChatPart, ChatUIMessage, ToolPart } from '../messages/chat-message';

export const text = (value: string): ChatPart => ({ type: 'text', text: value });

export const userMessage = (id: string, ...parts: ChatPart[]): ChatUIMessage => ({ id, role: 'user', parts });

export const reply = (members: Omit<ChatUIMessage, 'role' | 'parts'>, ...parts: ChatPart[]): ChatUIMessage => ({
  ...members,
  role: 'assistant',
  parts,
});

/** Tells which table the user had open. */
export const openTable = (name: string) =>
  ({ type: 'data-context', data: { activeTab: { type: 'table', name } } }) as ChatPart;

/** A call that returned, unless its members say otherwise. */
export const toolCall = (tool: string, toolCallId: string, members: Partial<ToolPart>) =>
  ({ type: `tool-${tool}`, toolCallId, state: 'output-available', ...members }) as ToolPart;

/** A call of the platform's own command-line tool. */
export const orvaneCall = (toolCallId: string, command: string, result: object) =>
  toolCall('Bash', toolCallId, {
    input: { command: `orvane ${command}` },
    output: JSON.stringify({ success: true, ...result }),
  });
