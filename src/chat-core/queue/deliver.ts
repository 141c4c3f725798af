import { isAgentRefusal } from '../errors/classify-chat-error';
import { isRecord, tryParseJSON } from '../messages/json';
import { hearFrom } from '../transport/dead-connection';

const MAX_ATTEMPTS = 2;

/** The server waited in vain for the rest of the request: that is the network's fault. */
const REQUEST_TIMEOUT = 408;

/** The server has answered that it will not do what it was asked for. Asking again changes nothing. */
export function isMessageRefusal(error: unknown): boolean {
  const { response, status, message } = Object(error);
  const body = isRecord(response?.data) ? response.data : tryParseJSON(String(message));
  const httpStatus = Number(response?.status ?? status ?? body?.status);
  return (httpStatus >= 400 && httpStatus < 500 && httpStatus !== REQUEST_TIMEOUT) || isAgentRefusal(body?.code);
}

interface Delivery<Answer> {
  post: () => Promise<Answer>;
  /** Asks until the answer can be relied on, and rejects when the server can't be asked. */
  hasArrived: () => Promise<boolean>;
  isOnline: () => boolean;
  isGivenUp?: () => boolean;
}

/**
 * Says a message until the server has it or refuses it. A server may take a message that is said again for another one, and
 * so that has to wait until it is known that the first one was lost. Gives nothing when the message got through and no answer
 * did.
 */
export async function deliver<Answer>({
  post,
  hasArrived,
  isOnline,
  isGivenUp = () => false,
}: Delivery<Answer>): Promise<Answer | undefined> {
  for (let attempt = 1; ; attempt += 1) {
    const isOffline = !isOnline();
    try {
      return await hearFrom(post());
    } catch (failure) {
      const isRefused = isMessageRefusal(failure);
      // To refuse a message that is said again says nothing about the first one.
      if (isRefused && attempt === 1) throw failure;
      // Without a network, the message has not left the device.
      const isThere = isOffline ? undefined : await hasArrived().catch(() => undefined);
      if (isThere) return undefined;
      const isUnknown = isThere === undefined;
      if (isUnknown || isRefused || attempt === MAX_ATTEMPTS || isGivenUp()) throw failure;
    }
  }
}
