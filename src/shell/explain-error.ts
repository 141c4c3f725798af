import { getErrorMessage, getErrorStatus } from './error-message';
import { i18n } from './i18n/i18n';

/** What the user reads of a failure. What a lost connection says itself is English, and meant for developers. */
export const explainError = (error: unknown, fallback: string = i18n.t('common.error')): string =>
  getErrorStatus(error) === 0 ? i18n.t('network.sendUnavailable') : getErrorMessage(error, fallback);

/** The same behind the name of the error. A lost connection has none. */
export const explainNamedError = (error: unknown): string =>
  error instanceof Error && getErrorStatus(error) !== 0
    ? `${error.name}: ${getErrorMessage(error)}`
    : explainError(error);
