import type { TFunction } from 'i18next';
import { createContext } from 'react';
import type { GestureResponderEvent } from 'react-native';

import type { ThemeColors } from '@/ui/theme';

import type { DragRow, MorePageRow } from './list-rows';
import type { HomeFilter } from '../model/home-filter';
import type { BaseRef, HomeModel } from '../model/home-model';

type FromModel = Pick<HomeModel, 'statusOf' | 'openChat' | 'openMenu' | 'openTree' | 'prefetchChat'>;

/** What the rows of a page know and can do. */
export interface PageHost extends FromModel {
  /** Texts and colours are looked up once for all rows. */
  t: TFunction;
  colors: ThemeColors;
  /** Which page it is. */
  filter: HomeFilter;
  /** Runs an action only if the press was meant, and not the end of a scroll. */
  guarded: (action: () => void) => (event: GestureResponderEvent) => void;
  /** Rows can be dragged to another place. */
  moves: boolean;
  /** Moves a row down by so many places, or up by a negative number. */
  shift: (row: DragRow, places: number) => void;
  /** The open chat stands beside the list, which marks its row. */
  marksOpenChat: boolean;
  /** Rows glide to a new place, and don't jump there. */
  glides: boolean;
  /** Whether the row has only just come into the list. */
  isNew: (key: string) => boolean;
  /** Folds a base or unfolds it. Missing while a search looks into every base. */
  toggleBase?: (base: BaseRef) => void;
  /** Shows more of a base, or reads again what has failed. */
  showMore: (row: MorePageRow) => void;
}

export const PageHostContext = createContext<PageHost | undefined>(undefined);
