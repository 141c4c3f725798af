import { AI_CONSENT_VERSION, consentOrigin, hasAiConsent } from './ai-consent';
import { usePrefs } from '../prefs';
import { useSessionStore } from '../session/session-store';

export function useAiConsent() {
  const consents = usePrefs((prefs) => prefs.aiConsent);
  const acceptAiConsent = usePrefs((prefs) => prefs.acceptAiConsent);
  return {
    has: (serverUrl: string) => hasAiConsent(consents, serverUrl),
    accept: (serverUrl: string) => acceptAiConsent(consentOrigin(serverUrl), AI_CONSENT_VERSION),
  };
}

/** Whether the AI of the server in use may work for the user. Until then nothing may be asked of it. */
export function useMayUseAi(): boolean {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  return usePrefs((prefs) => hasAiConsent(prefs.aiConsent, serverUrl));
}
