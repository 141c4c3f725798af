import { useEffect } from 'react';

import { useLiveChats } from '@/data/running/live-chats';
import { showAlert } from '@/device/alert';
import { i18n } from '@/shell/i18n/i18n';

import { enablePush } from './enable-push';
import { dismissPrime, shouldPrime } from './push-permission';

let isConsidered = false;

async function prime() {
  if (!(await shouldPrime())) return;
  const { t, language } = i18n;
  const allow = () => void enablePush(t, language).catch(() => {});
  showAlert(t('push.prime.title'), t('push.prime.body'), [
    { text: t('push.prime.later'), style: 'cancel', onPress: dismissPrime },
    { text: t('push.prime.allow'), onPress: allow },
  ]);
}

/** Offers notifications when the first reply is on its way: from then on there is something to tell. */
export function usePushPriming(signedIn: boolean) {
  const isWorking = useLiveChats(({ active }) => Object.keys(active).length > 0);

  useEffect(() => {
    if (!signedIn || !isWorking || isConsidered) return;
    isConsidered = true;
    void prime().catch(() => {});
  }, [signedIn, isWorking]);
}
