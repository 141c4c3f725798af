import { isRecord, tryParseJSON } from '../messages/json';
import { Silence } from '../transport/dead-connection';

const MAX_ATTEMPTS = 3;

/** The server waited in vain for the rest of the request: that is the network's fault. */
const REQUEST_TIMEOUT = 408;

/** The server has answered that it will not do what it was asked for. Asking again changes nothing. */
export function isMessageRefusal(error: unknown): boolean {
  const { response, status, message } = Object(error);
  const body = isRecord(response?.data) ? response.data : tryParseJSON(String(message));
  const code = Number(response?.status ?? status ?? body?.status);
  return code >= 400 && code < 500 && code !== REQUEST_TIMEOUT;
}

/**
 * Says a message until the server has it or refuses it. The server takes no message twice, so one whose answer was lost
 * is said again. Gives nothing when the message got through and no answer did.
 */
export async function deliver<Answer>(
  post: () => Promise<Answer>,
  hasArrived: () => Promise<boolean>,
  isGivenUp = () => false,
): Promise<Answer | undefined> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await post();
    } catch (failure) {
      if (isMessageRefusal(failure)) throw failure;
      const isLast = attempt === MAX_ATTEMPTS || isGivenUp();
      // An agent may need long for its first word.
      const mayHaveArrived = isLast || failure instanceof Silence;
      if (mayHaveArrived && (await hasArrived().catch(() => false))) return undefined;
      if (isLast) throw failure;
    }
  }
}
