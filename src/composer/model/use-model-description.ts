import { useTranslation } from 'react-i18next';

import type { ChatModelOption } from './chat-models';

/** Gives a model's description. The server has them in two languages only. */
export function useModelDescription() {
  const { i18n } = useTranslation();
  const language = i18n.language.startsWith('zh') ? 'zh' : 'en';
  return (model?: ChatModelOption) => model?.i18nDescription?.[language];
}
