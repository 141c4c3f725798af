import type { TFunction } from 'i18next';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { classifyChatError } from '@/chat-core/errors/classify-chat-error';

export { parseStructuredError } from '@/chat-core/errors/structured-error';
export { isNetworkError, isRecoverableStreamTransportError } from '@/chat-core/errors/transport-error';

/** Words a failed reply for the user. A broken connection has no words: the engine goes on with the reply. */
export function mapChatError(error: Error, t: TFunction): ChatErrorInfo | undefined {
  const found = classifyChatError(error);
  switch (found.kind) {
    case 'transport':
      return undefined;
    case 'credit':
      return {
        title: t('chat.errorCodes.creditLimitExceeded'),
        description: t('chat.errorCodes.overLimits'),
        code: found.code,
        retryable: false,
      };
    case 'coded': {
      const { title, description, retryable = true } = found.copy;
      const values = { seconds: String(found.params.seconds), max: String(found.params.max) };
      const isLimitUnknown = description === 'sandboxCapacityFull' && values.max === '?';
      const text = isLimitUnknown
        ? t('limits.tooManyChats')
        : description && t(`chat.errorCodes.${description}`, values);
      return {
        title: title ? t(`chat.errorCodes.${title}`) : '',
        description: text ?? '',
        code: found.code,
        retryable,
      };
    }
    case 'provider':
      return {
        title: t('chat.errorCodes.sandboxProviderError'),
        description: found.message ?? t('chat.errorCodes.sandboxProviderErrorDescription'),
        code: found.code,
      };
    case 'server':
      return {
        title: t('chat.errorCodes.serverError'),
        description: found.description ?? t('chat.errorCodes.unknown'),
        code: found.code,
      };
  }
}
