import { toBase64Url } from '@/shell/session/proof-key';

function serverPage(serverUrl: string, path: string, query: Record<string, string | undefined> = {}): string {
  const url = new URL(path, serverUrl);
  for (const [name, value] of Object.entries(query)) if (value) url.searchParams.append(name, value);
  return url.href;
}

/** The page on which the user lets the platform in at a service that the server connects to by itself. */
export const buildNativeAuthorizeUrl = (
  serverUrl: string,
  provider: string,
  returnUrl: string,
  integrationId?: string,
): string =>
  serverPage(serverUrl, `/api/user-integrations/authorize/${encodeURIComponent(provider)}`, {
    callBackType: 'mobile',
    redirectUri: returnUrl,
    integrationId,
  });

/** Where the integration service sends the user after the authorisation; from there the server leads back to the app. */
export function buildComposioCallbackUrl(serverUrl: string, slug: string, returnUrl: string): string {
  const target = toBase64Url(btoa(String.fromCharCode(...new TextEncoder().encode(returnUrl))));
  return serverPage(serverUrl, `/api/user-integrations/composio/callback/${encodeURIComponent(slug)}/return/${target}`);
}

interface SheetPick {
  toolCallId: string;
  gateId?: string;
  input: { reason?: string };
  chat: { baseId: string; chatId: string; appId?: string };
}

export const GOOGLE_SHEET_PICK_PAGE = '/integrations/google-sheet/pick';

/** The page on which the user picks spreadsheets. It answers the agent by itself. */
export const googleSheetPickPageUrl = (serverUrl: string, gate: SheetPick, redirectUri: string): string =>
  serverPage(serverUrl, GOOGLE_SHEET_PICK_PAGE, {
    baseId: gate.chat.baseId,
    chatId: gate.chat.chatId,
    toolCallId: gate.toolCallId,
    appId: gate.chat.appId,
    gateId: gate.gateId,
    reason: gate.input.reason,
    redirectUri,
  });
