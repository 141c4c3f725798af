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

/** Whether the user has agreed that the AI of this server works for them. Before that, nothing may be sent to the AI. */
export function useMayUseAi(): boolean {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  return usePrefs((prefs) => hasAiConsent(prefs.aiConsent, serverUrl));
}
