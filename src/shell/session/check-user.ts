import { fetchMe } from './session-calls';
import { isSignedIn, signedInId } from './signed-in-id';
import { dropSession } from './signed-in-user';

/**
 * Ends the session when the server takes the client for somebody else by now. Pages inside the app share their cookies with the
 * client, so one may have signed in another user: what the user does from then on would go to that account. A refusal ends the
 * session, as that of any other call does.
 */
export async function checkUser() {
  const asking = signedInId();
  const found = await fetchMe().catch(() => undefined);
  if (found && isSignedIn(asking) && found.id !== asking) dropSession();
}
