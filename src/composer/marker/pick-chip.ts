import type { ComposerMarker, ComposerPick } from './composer-token';
import {
  appMarker,
  envMarker,
  folderMarker,
  skillMarker,
  tableMarker,
  viewMarker,
  workflowMarker,
} from './marker-writers';

export const resources = {
  table: { icon: 'table', write: tableMarker },
  app: { icon: 'app', write: appMarker },
  workflow: { icon: 'bolt', write: workflowMarker },
  folder: { icon: 'folder', write: folderMarker },
} as const;

function describe(pick: ComposerPick): Omit<ComposerMarker, 'key' | 'kind'> {
  switch (pick.kind) {
    case 'view':
      return { label: pick.name, icon: 'view', marker: viewMarker(pick.name, pick.tableId, pick.id, pick.viewType) };
    case 'env':
      return { label: pick.key, icon: 'gear', marker: envMarker(pick.key) };
    case 'skill':
      return { label: pick.label, icon: 'sparkles', marker: skillMarker(pick.slug) };
    default: {
      const { icon, write } = resources[pick.kind];
      return { label: pick.name, icon, emoji: pick.icon, marker: write(pick.name, pick.id, pick.icon) };
    }
  }
}

/** The chip of what was picked in a sheet. */
export const chipForPick = (pick: ComposerPick): ComposerMarker => ({
  key: `${pick.kind}-${Date.now()}`,
  kind: 'marker',
  ...describe(pick),
});
