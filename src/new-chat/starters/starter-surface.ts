import type { IChatStarterSurface } from '@/api/chat/get-chat-starters';
import type { HomeTab } from '@/data/chats/base-list';

/** What the new-chat screen starts: the page of the home that it was opened from. */
export type StarterSurface = HomeTab;

export const parseStarterSurface = (value: unknown): StarterSurface =>
  value === 'apps' || value === 'routines' ? value : 'all';

const apiSurfaces: Record<StarterSurface, IChatStarterSurface> = { all: 'all', apps: 'app', routines: 'routine' };

export const starterApiSurface = (surface: StarterSurface) => apiSurfaces[surface];

export const startsAnApp = (surface: StarterSurface) => surface === 'apps';
