import { z } from 'zod';

import { credentialResourceTypeSchema, credentialTypeSchema } from '@/api/credential/credential-type';

import { getPiGateId } from './gate';
import { findOpenRequests } from './pinned-parts';
import type { ChatUIMessage, ToolPart } from '../messages/chat-message';
import { isRecord, tryParseJSON } from '../messages/json';
import { getToolPartInfo } from '../messages/tool-part';

/** A request of the agent that a card answers. */
export interface PendingGate<Input> {
  toolCallId: string;
  gateId?: string;
  input: Input;
}

// The agent writes these inputs: what is wrong or empty beside the necessary members counts as missing.
const optionalText = z.string().min(1).optional().catch(undefined);

const connectIntegrationInputSchema = z.looseObject({
  provider: z.string().min(1),
  /** The integration to connect again. */
  integrationId: optionalText,
  reason: optionalText,
});
export type ConnectIntegrationInput = z.infer<typeof connectIntegrationInputSchema>;

const requestCredentialInputSchema = z.looseObject({
  credentialType: credentialTypeSchema,
  resourceType: credentialResourceTypeSchema,
  resourceId: z.string().min(1),
  provider: optionalText,
  alias: optionalText,
  /** The user is to bring a credential of their own, even if somebody else's holds the alias. */
  useOwn: z.boolean().optional().catch(undefined),
  reason: optionalText,
});
export type RequestCredentialInput = z.infer<typeof requestCredentialInputSchema>;

export interface GoogleSheetPickInput {
  reason?: string;
}

export const parseConnectIntegrationInput = (input: unknown): ConnectIntegrationInput | undefined =>
  connectIntegrationInputSchema.safeParse(tryParseJSON(input)).data;

export const parseRequestCredentialInput = (input: unknown): RequestCredentialInput | undefined =>
  requestCredentialInputSchema.safeParse(tryParseJSON(input)).data;

/** The call needs no input: only one that can't be read is invalid. */
export function parseGoogleSheetPickInput(input: unknown): GoogleSheetPickInput | undefined {
  const members = (input ?? '') === '' ? {} : tryParseJSON(input);
  if (!isRecord(members)) return undefined;
  return typeof members.reason === 'string' && members.reason ? { reason: members.reason } : {};
}

function readGate<Input>(part: ToolPart | null, parse: (input: unknown) => Input | undefined) {
  const input = part && parse(part.input);
  if (!input) return undefined;
  return { toolCallId: getToolPartInfo(part).toolCallId, gateId: getPiGateId(part), input };
}

type Finder<Input> = (message?: ChatUIMessage | null) => PendingGate<Input> | undefined;

export const findPendingIntegrationConnect: Finder<ConnectIntegrationInput> = (message) =>
  readGate(findOpenRequests(message).integrationConnect, parseConnectIntegrationInput);

export const findPendingCredentialRequest: Finder<RequestCredentialInput> = (message) =>
  readGate(findOpenRequests(message).credentialRequest, parseRequestCredentialInput);

/** Waits for the whole input: an empty one is valid and would show the card before its reason is there. */
export const findPendingGoogleSheetPick: Finder<GoogleSheetPickInput> = (message) => {
  const part = findOpenRequests(message).googleSheetPick;
  return part?.state === 'input-available' ? readGate(part, parseGoogleSheetPickInput) : undefined;
};
