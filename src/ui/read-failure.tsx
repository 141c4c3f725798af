import { useTranslation } from 'react-i18next';

import { getErrorMessage, getNamedErrorMessage } from '@/shell/error-message';

import { Centered } from './centered';

interface ReadFailureProps {
  error: unknown;
  onRetry: () => unknown;
  retrying?: boolean;
  /** Tells the error with its name. */
  named?: boolean;
}

/** Why there is nothing to show, and the way to ask for it again. */
export function ReadFailure({ error, onRetry, retrying, named }: ReadFailureProps) {
  const { t } = useTranslation();
  return (
    <Centered
      message={named ? getNamedErrorMessage(error) : getErrorMessage(error)}
      actionTitle={t('common.retry')}
      onAction={() => void onRetry()}
      acting={retrying}
    />
  );
}
