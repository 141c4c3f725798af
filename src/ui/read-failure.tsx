import { useTranslation } from 'react-i18next';

import { explainError, explainNamedError } from '@/shell/explain-error';

import { Centered } from './centered';

export interface ReadFailureProps {
  error: unknown;
  onRetry: () => unknown;
  retrying?: boolean;
  /** The text also names the error, as `explainNamedError` gives it. */
  named?: boolean;
}

/** Says why something could not be read, with a button to read it again. */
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
