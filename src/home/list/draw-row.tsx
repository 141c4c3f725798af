import { View } from 'react-native';

import { BaseHeaderRow } from './base-header-row';
import { ChatRow } from './chat-row';
import type { ListRow } from './list-rows';
import { EmptyRow, LoadingRow, MoreRow, PinnedHeader } from './note-rows';

export function drawRow({ item: row }: { item: ListRow }) {
  switch (row.kind) {
    case 'pinned':
      return <PinnedHeader />;
    case 'base':
      return <BaseHeaderRow row={row} />;
    case 'chat':
      return <ChatRow row={row} />;
    case 'more':
    case 'failed':
      return <MoreRow row={row} />;
    case 'loading':
      return <LoadingRow />;
    case 'empty':
      return <EmptyRow />;
    case 'gap':
      return <View style={{ height: row.height }} />;
  }
}
