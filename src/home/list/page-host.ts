import type { TFunction } from 'i18next';
import { createContext } from 'react';
import type { GestureResponderEvent } from 'react-native';

import type { HomeChat } from '@/data/chats/home-chat';
import type { ThemeColors } from '@/ui/theme';

import type { DragRow, MorePageRow } from './list-rows';
import type { ChatRowStatus } from '../chat-row/chat-row-status';
import type { HomeFilter } from '../model/home-filter';
import type { BaseRef, HomeModel } from '../model/home-model';

type FromModel = Pick<HomeModel, 'openChat' | 'openMenu' | 'openTree' | 'prefetchChat'>;

/** What the rows of a page know and can do. */
export interface PageHost extends FromModel {
  /** Texts and colours are looked up once for all rows. */
  t: TFunction;
  colors: ThemeColors;
  /** Which page it is. */
  filter: HomeFilter;
  statusOf: (chat: HomeChat) => ChatRowStatus | undefined;
  /** Runs an action for a press that is meant, and not for the end of a scroll or of a drag. */
  guarded: (action: () => void) => (event: GestureResponderEvent) => void;
  /** The user may put rows elsewhere. */
  moves: boolean;
  /** Puts a row so many places further down. */
  shift: (row: DragRow, places: number) => void;
  /** The list stands beside the chat that is open. */
  marksOpenChat: boolean;
  /** Rows glide to a new place. */
  glides: boolean;
  /** The list has only just got this row. */
  isNew: (key: string) => boolean;
  /** Missing while a search looks into every base. */
  toggleBase?: (base: BaseRef) => void;
  /** Shows more of a base, or reads again what has failed. */
  showMore: (row: MorePageRow) => void;
}

export const PageHostContext = createContext<PageHost | undefined>(undefined);
