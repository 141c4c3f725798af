import { createContext } from 'react';
import type { GestureResponderEvent } from 'react-native';

import type { MoreListRow } from './list-rows';
import type { Glide } from './use-glide';
import type { ChatRowStatus } from '../chat-row/chat-row-status';
import type { HomeChat } from '../data/home-chat';
import type { Grip } from '../drag/use-drag';
import type { HomeFilter } from '../model/home-filter';
import type { BaseRef, HomeModel } from '../model/home-model';

type FromModel = Pick<HomeModel, 'openChat' | 'openMenu' | 'openTree' | 'prefetchChat'>;

/** What the rows of a page know and can do. */
export interface PageHost extends FromModel {
  /** Which page it is. */
  filter: HomeFilter;
  statusOf: (chat: HomeChat) => ChatRowStatus | undefined;
  /** Runs an action for a press that is meant, and not for the end of a scroll or of a drag. */
  guarded: (action: () => void) => (event: GestureResponderEvent) => void;
  /** Missing where nothing can be moved. */
  grip?: Grip;
  /** Missing where rows keep their order. */
  glide?: Glide;
  /** Missing while a search looks into every base. */
  toggleBase?: (base: BaseRef) => void;
  /** Shows more of a base, or reads again what has failed. */
  showMore: (row: MoreListRow) => void;
}

export const PageHostContext = createContext<PageHost | undefined>(undefined);
