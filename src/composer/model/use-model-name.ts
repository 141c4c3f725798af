import { useTranslation } from 'react-i18next';

import { selectionLabel } from '@/chat-core/models/model-selection';

import type { ChatModelMenu } from './chat-model-menu';
import { splitModelLabel } from './chat-models';
import { useModelTierLabels } from './use-model-tier-labels';

/** Gives the name under which the chosen model is shown. */
export function useModelName({ selection, models }: ChatModelMenu): string {
  const { t } = useTranslation();
  const { labels } = useModelTierLabels();
  const model = models.find(({ modelKey }) => modelKey === selection);
  const name = model ? splitModelLabel(model).name : selection && selectionLabel(selection, models, labels);
  return name || t('composer.modelDefault');
}
