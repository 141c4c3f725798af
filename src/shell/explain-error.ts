import type { TFunction } from 'i18next';

import { getErrorMessage, getErrorStatus } from './error-message';
import { i18n } from './i18n/i18n';

/**
 * What the user reads of a failure. What a lost connection says itself is English, and meant for developers. A component
 * gives its own `t`: without it, the text would stay when another language is chosen.
 */
export const explainError = (error: unknown, t: TFunction = i18n.t, fallback: string = t('common.error')): string =>
  getErrorStatus(error) === 0 ? t('network.sendUnavailable') : getErrorMessage(error, fallback);

/** The same behind the name of the error. A lost connection has none, and neither has a failure that gives no reason. */
export function explainNamedError(error: unknown, t: TFunction = i18n.t): string {
  const text = explainError(error, t);
  const isNamed = error instanceof Error && getErrorStatus(error) !== 0 && text !== t('common.error');
  return isNamed ? `${error.name}: ${text}` : text;
}
