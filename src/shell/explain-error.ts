import type { TFunction } from 'i18next';

import { getErrorMessage, getErrorStatus } from './error-message';
import { i18n } from './i18n/i18n';

/**
 * The text that the user reads about a failure. The message of a lost connection is in English and meant for developers, so it
 * is replaced. A component should pass its own `t`: otherwise the text stays the same when the user chooses another language.
 */
export const explainError = (error: unknown, t: TFunction = i18n.t, fallback: string = t('common.error')): string =>
  getErrorStatus(error) === 0 ? t('network.sendUnavailable') : getErrorMessage(error, fallback);

/**
 * The same text after the name of the error. The name is left out if the connection was lost, or if the failure gives no
 * reason.
 */
export function explainNamedError(error: unknown, t: TFunction = i18n.t): string {
  const text = explainError(error, t);
  const isNamed = error instanceof Error && getErrorStatus(error) !== 0 && text !== t('common.error');
  return isNamed ? `${error.name}: ${text}` : text;
}
