import { type Href, useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';

import { getAppUrl, takePlaceLeft } from '@/device/auth-browser';
import { useGoBack } from '@/shell/navigation/use-go-back';

import { completeConnectFromUrl } from './connect-session';
import { INTEGRATION_RETURN_PATH } from './integration-return';

const PARAMETERS = ['status', 'provider', 'integrationId', 'error', 'state'];

/** Where a connect page sends the user back to. */
export function IntegrationCallbackRoute() {
  const parameters = useLocalSearchParams();
  const router = useRouter();
  const goBack = useGoBack();
  const isDone = useRef(false);

  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    const query = new URLSearchParams();
    for (const name of PARAMETERS) {
      const value = parameters[name];
      if (typeof value === 'string' && value) query.append(name, value);
    }
    completeConnectFromUrl(`${getAppUrl(INTEGRATION_RETURN_PATH)}?${query}`);
    const place = takePlaceLeft();
    if (place) router.replace(place as Href);
    else goBack();
  });

  return null;
}
