import type { IGetBaseItem } from '@/api/base/get-base';
import type { HomeChat } from '@/data/chats/home-chat';
import type { HomeGroup } from '@/data/lists/home-group';
import { HOME_PREVIEW_COUNT } from '@/data/lists/home-pages';
import { foldCase } from '@/shell/fold-case';

import type { HomeFilter } from '../model/home-filter';

/** One row of a page of the home. Pages are flat, so that only the rows on screen are drawn, however many there are. */
export type PageRow = {
  key: string;
  /** The room below the last row of a section. */
  gap?: number;
} & (
  | { kind: 'pinned' }
  | { kind: 'base'; base: IGetBaseItem; collapsed: boolean }
  | { kind: 'chat'; base: IGetBaseItem; chat: HomeChat; inPinned?: boolean }
  | { kind: 'more'; base: IGetBaseItem; count: number; isLoaded: boolean }
  | { kind: 'failed'; base: IGetBaseItem }
  | { kind: 'loading' | 'empty' }
);

export type ChatPageRow = Extract<PageRow, { kind: 'chat' }>;
export type BasePageRow = Extract<PageRow, { kind: 'base' }>;
export type MorePageRow = Extract<PageRow, { kind: 'more' | 'failed' }>;
/** What the user can take up and put elsewhere. */
export type DragRow = ChatPageRow | BasePageRow;

const GROUP_GAP = 20;
const COLLAPSED_GAP = 8;

interface Fold {
  /** The bases that the user has folded. A search looks into them as well. */
  collapsed: ReadonlySet<string>;
  /** The bases that show more than their first few chats. */
  expanded: ReadonlySet<string>;
  searching: boolean;
}

function bodyRows(group: HomeGroup, { expanded, searching }: Fold): PageRow[] {
  const { base, chats, total, isLoading, loadingMore, failed } = group;
  const loading: PageRow = { key: `loading:${base.id}`, kind: 'loading' };
  if (isLoading) return [loading];
  if (!chats.length && !failed) return [{ key: `empty:${base.id}`, kind: 'empty' }];

  const shown = searching || expanded.has(base.id) ? chats : chats.slice(0, HOME_PREVIEW_COUNT);
  const rows: PageRow[] = shown.map((chat) => ({ key: `${base.id}:${chat.id}`, kind: 'chat', base, chat }));
  const count = searching ? 0 : total - shown.length;
  const key = `more:${base.id}`;
  if (loadingMore) rows.push(loading);
  else if (failed) rows.push({ key, kind: 'failed', base });
  else if (count > 0) rows.push({ key, kind: 'more', base, count, isLoaded: chats.length >= total });
  return rows;
}

function withGap(rows: PageRow[], gap: number): PageRow[] {
  rows.push({ ...rows.pop()!, gap });
  return rows;
}

export const groupRows = (groups: HomeGroup[], fold: Fold): PageRow[] =>
  groups.flatMap((group) => {
    const { base } = group;
    const collapsed = !fold.searching && fold.collapsed.has(base.id);
    const header: PageRow = { key: `base:${base.id}`, kind: 'base', base, collapsed };
    return collapsed ? withGap([header], COLLAPSED_GAP) : withGap([header, ...bodyRows(group, fold)], GROUP_GAP);
  });

/** The rows of the pinned chats. A chat is left out when its base is out of the user's reach. */
export function pinnedRows(pinned: HomeChat[], basesById: ReadonlyMap<string, IGetBaseItem>): PageRow[] {
  const rows = pinned.flatMap((chat): PageRow[] => {
    const base = basesById.get(chat.baseId ?? '');
    return base ? [{ key: `pinned:${chat.id}`, kind: 'chat', base, chat, inPinned: true }] : [];
  });
  return rows.length ? withGap([{ key: 'pinned', kind: 'pinned' }, ...rows], GROUP_GAP) : [];
}

/** Whether a page lists a chat while the user searches for a text; `query` has its case folded. */
export const matchesPage =
  (filter: HomeFilter, query: string) =>
  ({ isApp, isRoutine, name }: HomeChat): boolean =>
    (filter !== 'apps' || isApp) &&
    (filter !== 'routines' || isRoutine) &&
    (!query || foldCase(name ?? '').includes(query));
