import type { HomeTab } from '@/data/chats/base-list';

/** What the home shows. Every filter has a page of its own. */
export type HomeFilter = HomeTab;

/** The pages of the home, from left to right. */
export const FILTERS: HomeFilter[] = ['all', 'apps', 'routines'];
