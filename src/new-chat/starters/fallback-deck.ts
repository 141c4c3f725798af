import type { TFunction } from 'i18next';

import type { IChatStarterCard } from '@/api/chat/get-chat-starters';

import { exampleKeys, ROUTINE_EXAMPLES } from './routine-examples';
import type { StarterSurface } from './starter-surface';

const fallback = <Key extends string>(id: string, kind: IChatStarterCard['kind'], key: Key) =>
  ({
    id,
    kind,
    title: `home.starters.fallback.${key}.title`,
    prompt: `home.starters.fallback.${key}.prompt`,
  }) as const;

/** The cards that show while the server has none. */
export const STARTER_FALLBACKS = {
  all: [
    fallback('pull', 'pull', 'all.pull'),
    fallback('automate', 'automation', 'all.automate'),
    fallback('app', 'app', 'all.app'),
  ],
  apps: [
    fallback('dashboard', 'app', 'apps.dashboard'),
    fallback('tracker', 'app', 'apps.tracker'),
    fallback('form', 'app', 'apps.form'),
  ],
  routines: ROUTINE_EXAMPLES.slice(0, 3).map(({ id }) => ({ id, kind: 'routine' as const, ...exampleKeys(id) })),
};

export const buildFallbackDeck = (surface: StarterSurface, translate: TFunction): IChatStarterCard[] =>
  STARTER_FALLBACKS[surface].map((card) => ({
    kind: card.kind,
    title: translate(card.title),
    subtitle: 'subtitle' in card ? translate(card.subtitle) : '',
    prompt: translate(card.prompt),
  }));
