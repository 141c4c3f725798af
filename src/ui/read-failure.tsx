import { useTranslation } from 'react-i18next';

import { getErrorMessage } from '@/shell/error-message';

import { Centered } from './centered';

/** Why a sheet lacks what it should list, and the way to ask for it again. */
export function ReadFailure({ error, onRetry }: { error: unknown; onRetry: () => unknown }) {
  const { t } = useTranslation();
  return <Centered message={getErrorMessage(error)} actionTitle={t('common.retry')} onAction={() => void onRetry()} />;
}
