import { getAppUrl, startAuthBrowser } from '@/device/auth-browser';
import { createState } from '@/shell/session/proof-key';

import {
  answersSession,
  getIntegrationReturnUrl,
  INTEGRATION_RETURN_PATH,
  type IntegrationReturn,
  parseIntegrationReturn,
} from './integration-return';

const DEEP_LINK_WAIT_MS = 1500;

interface Session {
  state: string;
  provider: string;
  result?: IntegrationReturn;
}

let pending: Session | undefined;

function readReturn(url: string, session: Session): IntegrationReturn | undefined {
  const answer = parseIntegrationReturn(url);
  return answer && answersSession(answer, session) ? answer : undefined;
}

/**
 * Takes a link that has reached the app as the answer to the session that waits for one. Tells whether it was that answer.
 */
export function completeConnectFromUrl(url: string): boolean {
  const answer = pending && readReturn(url, pending);
  if (!pending || !answer) return false;
  pending.result = answer;
  return true;
}

/** Opens a page in the system's browser and waits for what it answers; nothing when the user left it. */
export async function runConnectSession(
  provider: string,
  buildUrl: (returnUrl: string) => string | Promise<string>,
  browser = startAuthBrowser(),
): Promise<IntegrationReturn | undefined> {
  const session: Session = { state: createState(), provider };
  pending = session;
  try {
    const page = await buildUrl(getIntegrationReturnUrl(session.state));
    // The return address is given without its query, since a page may put its answer before the state.
    const link = await browser.visit(page, getAppUrl(INTEGRATION_RETURN_PATH));
    if (link) return readReturn(link, session) ?? session.result;
    // The system's browser may close by itself when the page has its answer. That looks as if the user had closed it, while
    // the link with the answer is still on its way.
    await new Promise((resolve) => setTimeout(resolve, DEEP_LINK_WAIT_MS));
    return session.result;
  } finally {
    browser.close();
    if (pending === session) pending = undefined;
  }
}
