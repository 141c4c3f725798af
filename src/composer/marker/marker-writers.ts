import { type MarkerKind, writeMarker } from '@/api/chat/markers/marker';
import { encodeMarkerPath } from '@/api/chat/markers/marker-escapes';
import { emojiOf } from '@/core/utils/emoji';

import type { ChatFileRef } from './composer-token';

const write = (kind: MarkerKind, name: string, values: Record<string, string | number | undefined>) =>
  writeMarker(
    kind,
    name.trim() || 'file',
    Object.entries(values).map(([key, value]) => value !== undefined && `${key}:${value}`),
  );

const resourceMarker = (kind: MarkerKind) => (name: string, id: string, icon?: string) =>
  write(kind, name, { id, icon: emojiOf(icon) });

export const tableMarker = resourceMarker('tbl');
export const appMarker = resourceMarker('app');
export const workflowMarker = resourceMarker('wfl');
export const folderMarker = resourceMarker('dir');

export const viewMarker = (name: string, tableId: string, viewId: string, viewType?: string) =>
  write('viw', name, { tableId, viewId, viewType: viewType || undefined });

export const envMarker = (key: string) => write('env', key, { key });

export const attachmentMarker = ({ name, token, mimetype, size, path }: ChatFileRef) =>
  write('att', name, { token, type: mimetype, size, path: encodeMarkerPath(path) });

export const skillMarker = (slug: string) => `/${slug}`;
