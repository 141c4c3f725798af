import { useTranslation } from 'react-i18next';

import { explainError, explainNamedError } from '@/shell/explain-error';

import { Centered } from './centered';

export interface ReadFailureProps {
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
      message={named ? explainNamedError(error, t) : explainError(error, t)}
      actionTitle={t('common.retry')}
      onAction={() => void onRetry()}
      acting={retrying}
    />
  );
}
