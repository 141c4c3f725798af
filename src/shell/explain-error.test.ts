import { HttpError, HttpErrorCode } from '@/core/http-error';

import { explainError, explainNamedError } from './explain-error';
import { i18n, initI18n } from './i18n/i18n';

test('a lost connection is explained in the user’s language, and any other failure in the words that came with it', async () => {
  initI18n();
  await i18n.changeLanguage('de');
  const lost = new HttpError('Network Error', 0, HttpErrorCode.NETWORK_ERROR);
  const refused = new HttpError('Kein Zugriff', 403);
  const lostText = i18n.getResource('de', 'translation', 'network.sendUnavailable');
  expect([lost, refused].map((error) => explainError(error))).toEqual([lostText, 'Kein Zugriff']);
  const page = new HttpError('<html><h1>502 Bad Gateway</h1></html>', 502);
  expect([lost, refused, page].map((error) => explainNamedError(error))).toEqual([
    lostText,
    'Error: Kein Zugriff',
    'Etwas ist schiefgelaufen',
  ]);

  const t = i18n.getFixedT('en');
  const english = [explainError(lost, t), explainNamedError(lost, t), explainError({}, t)];
  expect(english).toEqual([t('network.sendUnavailable'), t('network.sendUnavailable'), t('common.error')]);
});
