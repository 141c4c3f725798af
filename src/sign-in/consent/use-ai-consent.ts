import { usePrefs } from '@/shell/prefs';

import { AI_CONSENT_VERSION, consentOrigin, hasAiConsent } from './ai-consent';

export function useAiConsent() {
  const consents = usePrefs((prefs) => prefs.aiConsent);
  const acceptAiConsent = usePrefs((prefs) => prefs.acceptAiConsent);
  return {
    has: (serverUrl: string) => hasAiConsent(consents, serverUrl),
    accept: (serverUrl: string) => acceptAiConsent(consentOrigin(serverUrl), AI_CONSENT_VERSION),
  };
}
