import { use } from 'react';
import { View } from 'react-native';

import { BaseHeaderRow } from './base-header-row';
import { ChatRow } from './chat-row';
import { GlidingRow } from './gliding-row';
import type { ListRow } from './list-rows';
import { EmptyRow, LoadingRow, MoreRow, PinnedHeader } from './note-rows';
import { PageHostContext } from './page-host';

function RowContent({ row }: { row: ListRow }) {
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
  }
}

function Row({ row }: { row: ListRow }) {
  const { join } = use(PageHostContext)!;
  const content = <RowContent row={row} />;
  const room = { paddingBottom: row.gap };
  return join ? (
    <GlidingRow rowKey={row.key} join={join} style={room}>
      {content}
    </GlidingRow>
  ) : (
    <View style={room}>{content}</View>
  );
}

export const drawRow = ({ item }: { item: ListRow }) => <Row row={item} />;
