import { HttpError, HttpErrorCode } from '@/core/http-error';

import { explainError } from './explain-error';
import { i18n, initI18n } from './i18n/i18n';

jest.mock('@/device/key-value-store');

test('a lost connection is told in the user’s language, any other failure as it tells itself', async () => {
  initI18n();
  await i18n.changeLanguage('de');
  expect([
    explainError(new HttpError('Network Error', 0, HttpErrorCode.NETWORK_ERROR)),
    explainError(new HttpError('Kein Zugriff', 403)),
  ]).toEqual([i18n.getResource('de', 'translation', 'network.sendUnavailable'), 'Kein Zugriff']);
});
