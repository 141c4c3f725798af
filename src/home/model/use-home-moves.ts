import { useTranslation } from 'react-i18next';

import { useReorderBases } from '@/data/bases/use-reorder-bases';
import { useReorderChat } from '@/data/chats/use-reorder-chat';
import { isReorderUnsupported } from '@/data/lists/unsupported';
import { alertFailure } from '@/shell/alert-failure';

import type { HomeModel } from './home-model';

type Moves = Pick<HomeModel, 'reorderRow' | 'reorderProject' | 'pinChat'>;

/**
 * What the user can do to the lists by dragging. When the server refuses, the lists go back by themselves, and the user
 * is told why.
 */
export function useHomeMoves({ togglePin }: HomeModel['chatActions']): Moves {
  const { t } = useTranslation();
  const { mutateAsync: reorderChat } = useReorderChat();
  const { mutateAsync: reorderBases } = useReorderBases();
  const { mutateAsync: setPinned } = togglePin;

  const explainMove = (error: unknown) =>
    alertFailure(isReorderUnsupported(error) ? new Error(t('home.reorderUnsupported')) : error);

  return {
    reorderRow: ({ id: baseId }, move) => void reorderChat({ baseId, ...move }).catch(explainMove),
    reorderProject: ({ id: baseId }, anchor) => void reorderBases({ baseId, ...anchor }).catch(explainMove),
    pinChat: ({ id: baseId }, { id: chatId, pinned }) =>
      void setPinned({ baseId, chatId, pinned: !pinned }).catch(alertFailure),
  };
}
