import { useLocalSearchParams } from 'expo-router';

import { getAppUrl, takePlaceLeft } from '@/device/auth-browser';
import { useLinkRoute } from '@/shell/navigation/use-link-route';

import { completeConnectFromUrl } from './connect-session';
import { INTEGRATION_RETURN_PATH } from './integration-return';

const PARAMETERS = ['status', 'provider', 'integrationId', 'error', 'state'];

/** Where a connect page sends the user back to. */
export function IntegrationCallbackRoute() {
  const parameters = useLocalSearchParams();
  useLinkRoute(() => {
    const query = new URLSearchParams();
    for (const name of PARAMETERS) {
      const value = parameters[name];
      if (typeof value === 'string' && value) query.append(name, value);
    }
    completeConnectFromUrl(`${getAppUrl(INTEGRATION_RETURN_PATH)}?${query}`);
    return takePlaceLeft();
  });
  return null;
}
